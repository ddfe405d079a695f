// Objects that may go away while others still know them, and the weak references through which they are known.
#pragma once

#include <cstdint>
#include <stdexcept>
#include <type_traits>

namespace engine
{

// Thrown when a reference is followed that reads as none.
class NoneReference : public std::logic_error
{
public:
    NoneReference() : std::logic_error("a reference to nothing was followed") {}
};

// Base of nodes and components. It owns a ticket in a process-wide table; references compare their copy of the ticket
// with the table, so they read as none from the moment the object is freed.
class Object
{
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    struct Ticket
    {
        std::uint32_t slot = 0;
        std::uint32_t generation = 0; // 0 is never given out

        bool operator==(const Ticket&) const = default;
    };

    const Ticket& LifeTicket() const { return ticket; }
    static bool IsAlive(Ticket ticket);

protected:
    Object();
    virtual ~Object();

private:
    Ticket ticket;
};

// A weak reference to a node or component: it never keeps its object alive, and it never dangles.
template <class T> class Ref
{
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : object(target)
    {
        if (target)
            ticket = static_cast<const Object*>(target)->LifeTicket();
    }
    Ref(T& target) : Ref(&target) {}
    template <class U>
    requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>)
    Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.Get()))
    {
    }

    // The object, or null when it is gone. Valid until the end of the frame.
    T* Get() const { return Object::IsAlive(ticket) ? object : nullptr; }
    explicit operator bool() const { return Object::IsAlive(ticket); }

    T* operator->() const { return &**this; }
    T& operator*() const
    {
        if (!Object::IsAlive(ticket))
            throw NoneReference();
        return *object;
    }

    // Two references that read as none are equal, whatever they pointed to.
    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

private:
    T* object = nullptr;
    Object::Ticket ticket;
};

} // namespace engine
