// The fields that a template sets in a component. A component names each of them once, under the names of its members:
//
//     FIELDS(_CloseBtn, _NameLabel)                                      // the template must set them
//
// It writes the same by hand when a field has another name, or may be missing:
//
//     void Bind(Fields& fields) override
//     {
//         Parent::Bind(fields);
//         fields("close", _CloseBtn).Optional("_Columns", _Columns);     // keeps its value when the template sets none
//     }
//
// A class that others derive from writes `using Parent = ItsName;`, so that theirs follow its own, and names its own
// base: FIELDS_AFTER(ItemBase, _LevelLabel).
//
// Plain values are written as text ("3", "0.5", "true", "12 40" for a vector, a palette name for a colour, a member
// name for an enumeration). A Ref is written as "@Name" or "@Name/Below": a node of the same template, or its component
// of the wanted type; "@." is the component's own node. Lists are separated by blanks. A record with a Bind of its own,
// and a list of them, is written as child elements of the field's name.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/core/Enum.h"
#include "engine/core/Math.h"
#include "engine/core/Node.h"

namespace engine
{

template <class T>
concept Record = requires(T& value, Fields& fields) { value.Bind(fields); } && !std::is_base_of_v<Object, T>;

class Fields
{
public:
    virtual ~Fields() = default;

    template <class T> Fields& operator()(std::string_view name, T& value)
    {
        if (!Read(name, value))
            Fail(name, "is not set");
        return *this;
    }
    template <class T> Fields& Optional(std::string_view name, T& value)
    {
        Read(name, value);
        return *this;
    }

    // Several at once, under their names as the source lists them: "_CloseBtn, _NameLabel".
    template <class... Members> void All(std::string_view names, Members&... members)
    {
        ((*this)(NextName(names), members), ...);
    }

    // For faults that the type of a field cannot tell: it names file and line.
    [[noreturn]] virtual void Fail(std::string_view name, std::string_view fault) = 0;

protected:
    virtual const std::string* Text(std::string_view name) = 0; // null when unset
    virtual std::vector<std::unique_ptr<Fields>> Records(std::string_view name) = 0;
    virtual Node& Target(std::string_view name, std::string_view reference) = 0;
    virtual void Finish() = 0; // reports what no field asked for

private:
    template <class T> bool Read(std::string_view name, T& value)
    {
        if constexpr (Record<T>)
        {
            const auto records = Records(name);
            if (!records.empty())
                ReadRecord(*records.front(), value);
            return !records.empty();
        }
        else
        {
            const auto* text = Text(name);
            if (text)
                Parse(name, *text, value);
            return text != nullptr;
        }
    }
    template <class T> bool Read(std::string_view name, std::vector<T>& list)
    {
        if constexpr (Record<T>)
        {
            const auto records = Records(name);
            if (records.empty())
                return false;
            list.clear();
            for (const auto& record : records)
                ReadRecord(*record, list.emplace_back());
        }
        else
        {
            const auto* text = Text(name);
            if (!text)
                return false;
            list.clear();
            for (const auto& word : Words(*text))
                Parse(name, word, list.emplace_back());
        }
        return true;
    }
    template <class T> static void ReadRecord(Fields& fields, T& value)
    {
        value.Bind(fields);
        fields.Finish();
    }

    void Parse(std::string_view name, const std::string& text, std::string& value);
    void Parse(std::string_view name, const std::string& text, bool& value);
    void Parse(std::string_view name, const std::string& text, int& value);
    void Parse(std::string_view name, const std::string& text, float& value);
    void Parse(std::string_view name, const std::string& text, double& value);
    void Parse(std::string_view name, const std::string& text, Vec2& value);
    void Parse(std::string_view name, const std::string& text, Vec3& value);
    void Parse(std::string_view name, const std::string& text, Color& value);
    void Parse(std::string_view name, const std::string& text, Ref<Node>& value) { value = Target(name, text); }
    template <class T>
    requires std::is_base_of_v<Component, T>
    void Parse(std::string_view name, const std::string& text, Ref<T>& value)
    {
        value = Target(name, text).Get<T>();
        if (!value)
            Fail(name, text + " has no component of the wanted kind");
    }
    template <class T> void Parse(std::string_view name, const std::string& text, std::optional<T>& value)
    {
        Parse(name, text, value.emplace());
    }
    template <NamedEnum E> void Parse(std::string_view name, const std::string& text, E& value)
    {
        const auto parsed = ParseEnum<E>(text);
        if (!parsed)
            Fail(name, "knows no '" + text + "'");
        value = *parsed;
    }

    template <class T> void ParseAs(std::string_view name, const std::string& text, T& value, std::string_view kind);
    static std::string_view NextName(std::string_view& names);
    static std::vector<std::string> Words(std::string_view text);
    std::vector<float> Numbers(std::string_view name, const std::string& text, std::size_t count);
};

} // namespace engine

#define FIELDS(...) FIELDS_AFTER(Parent, __VA_ARGS__)

#define FIELDS_AFTER(Base, ...)                                                                                        \
    void Bind(::engine::Fields& fields) override                                                                       \
    {                                                                                                                  \
        Base::Bind(fields);                                                                                            \
        fields.All(#__VA_ARGS__, __VA_ARGS__);                                                                         \
    }
