/*
 * Turns XML files into node trees in two passes. A Builder first walks the parsed file, makes
 * nodes and adds components, queueing each component's element; BindAll then fills the fields,
 * when the names are known, and the finished tree is given to its parent after that. Each use of a
 * file has a Scope with its own parameters and names, linked to the scope that uses it. Parsed
 * files are cached by path, and the queue points into them and into the Builder's scopes, so both
 * must last until BindAll is done.
 */
#include "engine/core/Templates.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <optional>
#include <sstream>

#include <fmt/format.h>
#include <pugixml.hpp>

#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace engine
{

namespace
{

// Made on the first call, so it is ready even for code that runs during static initialisation. The
// transparent comparison allows lookups by string_view without building a string.
std::map<std::string, ComponentTypes::Type, std::less<>>& Types()
{
    static auto* types = new std::map<std::string, ComponentTypes::Type, std::less<>>;
    return *types;
}

// "width*0.5 - 40": numbers, parameters, + - * / and brackets.
class Expression
{
public:
    // Keeps a view and a reference, so the text and the parameters must outlive the expression.
    Expression(std::string_view text, const TemplateParameters& parameters) : text(text), parameters(parameters) {}

    // The whole text has to be used up: for "2 3" Sum stops after 2, Peek still sees '3', and that
    // is a fault.
    float Value()
    {
        const float value = Sum();
        if (Peek() != '\0')
            throw std::invalid_argument("'" + std::string(text) + "' is no expression");
        return value;
    }

private:
    // Moves past blanks but does not consume what it returns. Term relies on this: after the call,
    // at stands on the first character of the word.
    char Peek()
    {
        while (at < text.size() && text[at] == ' ')
            ++at;
        return at < text.size() ? text[at] : '\0';
    }

    // Sum calls Product and Product calls Term, which gives * and / their precedence. With width
    // 200, "width*0.5 - 40" is 100 - 40 = 60. The loop groups from the left, so "10 - 4 - 3" is 3.
    float Sum()
    {
        float value = Product();
        for (char sign = Peek(); sign == '+' || sign == '-'; sign = Peek())
        {
            ++at;
            const float next = Product();
            value += sign == '+' ? next : -next;
        }
        return value;
    }

    float Product()
    {
        float value = Term();
        for (char sign = Peek(); sign == '*' || sign == '/'; sign = Peek())
        {
            ++at;
            const float next = Term();
            value = sign == '*' ? value * next : value / next;
        }
        return value;
    }

    float Term()
    {
        const char first = Peek();
        if (first == '-')
        {
            // The sign applies to one term and may follow an operator: "2*-3" is -6, and "--3" is
            // 3.
            ++at;
            return -Term();
        }
        if (first == '(')
        {
            ++at;
            const float value = Sum();
            if (Peek() != ')')
                throw std::invalid_argument("a bracket is open in '" + std::string(text) + "'");
            ++at;
            return value;
        }
        // A word ends at a blank, operator or bracket, so a parameter with a hyphen in its name
        // cannot be part of a calculation; it is reachable when it stands alone in the braces.
        const auto end = std::min(text.find_first_of(" +-*/()", at), text.size());
        const auto word = text.substr(at, end - at);
        at = end;
        const auto parameter = parameters.find(word);
        // The parameter's text goes to ParseNumber as it is; it is not evaluated as an expression
        // of its own.
        const std::string_view number = parameter == parameters.end() ? word : std::string_view(parameter->second);
        const auto value = ParseNumber<float>(number);
        if (!value)
            throw std::invalid_argument("'" + std::string(word) + "' is neither a number nor a parameter with one");
        return *value;
    }

    std::string_view text;
    const TemplateParameters& parameters;
    std::size_t at = 0;
};

// Replaces each {expression}; a parameter that stands alone is taken over as text.
std::string Substitute(std::string_view text, const TemplateParameters& parameters)
{
    std::string result;
    // With width "5", "{width/2}px" becomes "2.5px". Inserted text goes to the result and is not
    // searched again, so braces inside a parameter's value stay. An opening brace without a
    // closing one is kept as written.
    for (auto open = text.find('{'); open != std::string_view::npos; open = text.find('{'))
    {
        const auto close = text.find('}', open);
        if (close == std::string_view::npos)
            break;
        const auto inner = text.substr(open + 1, close - open - 1);
        result += text.substr(0, open);
        const auto parameter = parameters.find(inner);
        result += parameter != parameters.end() ? parameter->second
                                                : fmt::format("{}", Expression(inner, parameters).Value());
        text.remove_prefix(close + 1);
    }
    return result += text;
}

} // namespace

void ComponentTypes::Add(std::string_view name, Type type)
{
    // A taken name leaves the first entry in place and makes emplace report false.
    if (!Types().emplace(name, type).second)
        throw std::logic_error("two component classes are called " + std::string(name));
}

// The pointer stays good when more types are added, because a map does not move its elements.
const ComponentTypes::Type* ComponentTypes::Find(std::string_view name)
{
    const auto found = Types().find(name);
    return found == Types().end() ? nullptr : &found->second;
}

struct Templates::File
{
    // The source is kept beside the document because faults are known by their offset, and the
    // line number is counted from this text.
    std::string path, source;
    pugi::xml_document document;

    std::string At(std::ptrdiff_t offset, std::string_view fault) const
    {
        const auto end = source.begin() + std::clamp<std::ptrdiff_t>(offset, 0, std::ssize(source));
        return fmt::format("{}:{}: {}", path, 1 + std::count(source.begin(), end, '\n'), fault);
    }
    [[noreturn]] void Fail(std::ptrdiff_t offset, std::string_view fault) const
    {
        throw TemplateError(At(offset, fault));
    }
};

// Builds one template. Components are bound when all nodes stand, so that references may point forward.
class Templates::Builder
{
public:
    explicit Builder(Templates& templates) : templates(templates) {}

    std::unique_ptr<Node> Build(const File& file, const TemplateParameters& given)
    {
        auto top = file.document.document_element();
        auto& scope = NewScope(file, nullptr, top, given);
        if (std::string_view(top.name()) == "template")
            top = top.first_child();
        // The result is null when the root's own "when" is off, which leaves nothing to return.
        auto root = BuildNode(top, scope);
        if (!root)
            file.Fail(top.offset_debug(), "a template needs a node");
        return root;
    }

    std::vector<std::unique_ptr<Node>> BuildScene(const File& file)
    {
        const auto top = file.document.document_element();
        // The top-level nodes share one scope, so a reference in one tree can name a node in
        // another.
        auto& scope = NewScope(file, nullptr, top, {});
        std::vector<std::unique_ptr<Node>> nodes;
        for (const auto element : top.children())
        {
            if (auto node = BuildNode(element, scope))
                nodes.push_back(std::move(node));
        }
        return nodes;
    }

    void BindAll()
    {
        // The queue also holds the components of used templates, each with the scope it was
        // written in. Finish has to follow Bind, because a field counts as known once Bind has
        // asked for it.
        for (const auto& [component, element, scope] : toBind)
        {
            Reader reader(&component->Host(), element, *scope);
            component->Bind(reader);
            reader.Finish();
        }
    }

private:
    // One use of one file: its parameters and the nodes that its references can name.
    struct Scope
    {
        const File& file;
        // References that find nothing here go on to this scope. Parameters do not: a template
        // sees its own, and values from outside must be handed over as attributes.
        const Scope* outer;
        // Reads outer, which therefore must stay declared above it.
        int depth = outer ? outer->depth + 1 : 0;
        TemplateParameters parameters = {};
        // Several nodes may share a name; that becomes a fault when a reference uses it.
        std::map<std::string, std::vector<Node*>, std::less<>> named = {};
        // The node marked as slot in this file; if several are marked, the last one built counts.
        Node* slot = nullptr;

        std::string Text(const pugi::xml_attribute& attribute, const pugi::xml_node& element) const
        {
            const std::string_view text = attribute.value();
            if (text.find('{') == std::string_view::npos)
                return std::string(text);
            try
            {
                return Substitute(text, parameters);
            }
            catch (const std::invalid_argument& fault)
            {
                file.Fail(element.offset_debug(), fmt::format("{}: {}", attribute.name(), fault.what()));
            }
        }
    };

    // Shows one XML element as fields and remembers the names asked for. What is left over is a
    // fault or, on a use element, a parameter for the template.
    class Reader final : public Fields
    {
    public:
        // The host is what "@." means.
        Reader(Node* host, pugi::xml_node element, const Scope& scope) : host(host), element(element), scope(scope)
        {
            known.reserve(16); // most need no more
        }

        // Attributes that no field has asked for.
        TemplateParameters Others() const
        {
            TemplateParameters others;
            for (const auto attribute : element.attributes())
            {
                // IsWanted reads "when" directly, so it is not among the known names and has to be
                // left out by hand.
                if (!IsKnown(attribute.name()) && std::string_view(attribute.name()) != "when")
                    others[attribute.name()] = scope.Text(attribute, element);
            }
            return others;
        }

        void CheckAttributes()
        {
            if (const auto others = Others(); !others.empty())
                Fail(others.begin()->first, "is no field of it");
        }

        void Finish() override
        {
            CheckAttributes();
            for (const auto child : element.children())
            {
                if (!IsKnown(child.name()))
                    Fail(child.name(), "is no field of it");
            }
        }

    protected:
        const std::string* Text(std::string_view name) override
        {
            known.emplace_back(name);
            // The lookup needs a terminated string, which a string_view does not promise; the copy
            // just stored in known is one.
            const auto attribute = element.attribute(known.back().c_str());
            if (!attribute)
                return nullptr;
            // There is one buffer per reader, so the returned text lasts until the next call and
            // must be copied before that.
            text = scope.Text(attribute, element);
            return &text;
        }

        std::vector<std::unique_ptr<Fields>> Records(std::string_view name) override
        {
            known.emplace_back(name);
            std::vector<std::unique_ptr<Fields>> records;
            // Records keep the component's host, so "@." inside one still means the node that
            // carries the component.
            for (const auto child : element.children(known.back().c_str()))
                records.push_back(std::make_unique<Reader>(host, child, scope));
            return records;
        }

        Node& Target(std::string_view name, std::string_view reference) override
        {
            if (!reference.starts_with('@'))
                Fail(name, fmt::format("must be a reference like @Name, not '{}'", reference));
            reference.remove_prefix(1);
            if (reference == ".")
                return *host;
            const auto slash = reference.find('/');
            // Searches from the innermost scope outward. "@Frame/Title" looks up Frame and then
            // follows Title below it; if that path is missing, the search goes on further out. An
            // ambiguous name fails at once, even if an outer scope has a unique one.
            for (const auto* level = &scope; level; level = level->outer)
            {
                const auto found = level->named.find(reference.substr(0, slash));
                if (found == level->named.end())
                    continue;
                if (found->second.size() > 1)
                    Fail(name, fmt::format("@{} could be any of {} nodes", reference, found->second.size()));
                auto* node = found->second.front();
                if (slash != std::string_view::npos)
                    node = node->Find(reference.substr(slash + 1));
                if (node)
                    return *node;
            }
            Fail(name, fmt::format("there is no @{}", reference));
        }

        [[noreturn]] void Fail(std::string_view name, std::string_view fault) override
        {
            scope.file.Fail(element.offset_debug(), fmt::format("{}: {} {}", element.name(), name, fault));
        }

    private:
        bool IsKnown(std::string_view name) const { return std::ranges::find(known, name) != known.end(); }

        Node* host;
        pugi::xml_node element;
        const Scope& scope;
        std::string text;
        std::vector<std::string> known;
    };

    // What is said of a node itself; the rest stays as it is.
    struct Placement
    {
        // An empty optional means the attribute was not written, which lets a use element change
        // one value of a template's root and keep the others.
        std::optional<std::string> name, tag;
        std::optional<bool> active;
        std::optional<float> x, y, rotation, ry, scale, sx, sy;
        bool slot = false;

        void Bind(Fields& fields)
        {
            fields.Optional("name", name).Optional("tag", tag).Optional("active", active).Optional("slot", slot);
            fields.Optional("x", x).Optional("y", y).Optional("rotation", rotation).Optional("ry", ry);
            fields.Optional("scale", scale).Optional("sx", sx).Optional("sy", sy);
        }

        void Apply(Node& node) const
        {
            const auto& place = node.Position();
            const auto& turn = node.Rotation();
            // The common scale comes first and the single axes override it: scale 2 with sx 3
            // gives (3, 2, 2).
            const auto size = scale ? Vec3{*scale, *scale, *scale} : node.Scale();
            if (name)
                node.SetName(*name);
            if (tag)
                node.SetTag(*tag);
            node.SetActive(active.value_or(node.ActiveSelf()));
            node.SetPosition(x.value_or(place.x), y.value_or(place.y));
            node.SetRotation({turn.x, ry.value_or(turn.y), rotation.value_or(turn.z)});
            node.SetScale(Vec3{sx.value_or(size.x), sy.value_or(size.y), size.z});
        }
    };

    struct Binding
    {
        Component* component;
        pugi::xml_node element;
        const Scope* scope;
    };

    // The attributes of the template element declare the parameters and their defaults, and given
    // values replace them. With width="100" declared, a given width of 240 wins, while a given
    // height is refused.
    Scope& NewScope(const File& file, const Scope* outer, pugi::xml_node top, const TemplateParameters& given)
    {
        // Held by pointer, so that scopes stay in place while the vector grows: inner scopes and
        // queued bindings refer to them.
        auto& scope = *scopes.emplace_back(std::make_unique<Scope>(Scope{file, outer}));
        if (std::string_view(top.name()) == "template")
        {
            for (const auto attribute : top.attributes())
                scope.parameters[attribute.name()] = attribute.value();
        }
        for (const auto& [name, value] : given)
        {
            const auto known = scope.parameters.find(name);
            if (known == scope.parameters.end())
                throw TemplateError(fmt::format("{}: has no parameter '{}'", file.path, name));
            known->second = value;
        }
        return scope;
    }

    static bool IsWanted(pugi::xml_node element, const Scope& scope)
    {
        const auto condition = element.attribute("when");
        if (!condition)
            return true;
        const auto parameter = scope.parameters.find(std::string_view(condition.value()));
        if (parameter == scope.parameters.end())
            scope.file.Fail(element.offset_debug(), fmt::format("there is no parameter '{}'", condition.value()));
        // The text decides: empty, "0" and "false" are off, while "0.0" or "no" counts as on.
        return !parameter->second.empty() && parameter->second != "0" && parameter->second != "false";
    }

    // Returns null when "when" turns the element off; a wrong kind is an exception. Children are
    // built by recursion and attached in the order of the file.
    std::unique_ptr<Node> BuildNode(pugi::xml_node element, Scope& scope)
    {
        const std::string_view kind = element.name();
        if (!IsWanted(element, scope))
            return nullptr;
        if (kind != "node" && kind != "use")
            scope.file.Fail(element.offset_debug(), fmt::format("<{}> must stand inside a node", kind));

        Reader reader(nullptr, element, scope);
        Placement placement;
        // Must come before BuildUsed and CheckAttributes: asking for these names marks them as
        // known, so they are neither passed on as parameters nor reported. The reader needs no
        // host here, since a placement holds no references.
        placement.Bind(reader);
        Node* slot = nullptr; // where nodes go that are written inside; null: to this one
        auto node = kind == "use" ? BuildUsed(element, scope, reader, slot) : Node::Make("");
        // On a use element the leftovers are parameters, and NewScope refuses those the template
        // does not declare.
        if (kind == "node")
            reader.CheckAttributes();
        placement.Apply(*node);
        if (placement.slot)
            scope.slot = node.get();
        // Registered under the name after placement. The root of a used template is also listed in
        // its own scope, under the name it had there, so renaming it from outside does not break
        // references within the template.
        scope.named[node->Name()].push_back(node.get());

        for (const auto child : element.children())
        {
            const std::string_view childKind = child.name();
            // Inside a use element, components go to the template's root, while nodes go to its
            // slot if it has one.
            if (childKind != "node" && childKind != "use")
                AddComponent(*node, child, scope);
            else if (auto added = BuildNode(child, scope))
                (slot ? slot : node.get())->AddChild(std::move(added));
        }
        return node;
    }

    std::unique_ptr<Node> BuildUsed(pugi::xml_node element, const Scope& scope, Reader& reader, Node*& slot)
    {
        std::string path;
        reader("template", path);
        // Ends the recursion of a template that contains itself. The limit holds for other nesting
        // too: 31 uses within each other pass, the next one fails.
        if (scope.depth > 30)
            scope.file.Fail(element.offset_debug(), "the template uses itself");
        if (!templates.Exists("Prefabs/" + path))
        {
            // This throws unless unknown things are left out; in that case an empty node stands
            // in, so the placement and the children still have a target.
            Lacks(scope.file, element, fmt::format("there is no template '{}'", path));
            return Node::Make(""); // for what is written inside
        }
        const auto& file = templates.Load("Prefabs/" + path);
        auto top = file.document.document_element();
        Scope* inner = nullptr;
        try
        {
            inner = &NewScope(file, &scope, top, reader.Others());
        }
        catch (const TemplateError& fault)
        {
            // NewScope can name the template but not the place of use, so its fault is wrapped
            // with the line of this element.
            scope.file.Fail(element.offset_debug(), fault.what());
        }
        if (std::string_view(top.name()) == "template")
            top = top.first_child();
        auto node = BuildNode(top, *inner);
        // BuildNode's null would make the caller drop the element silently, so a template switched
        // off by its own "when" is reported here.
        if (!node)
            scope.file.Fail(element.offset_debug(), fmt::format("'{}' is empty here", path));
        slot = inner->slot;
        return node;
    }

    // Returns only when unknown things are left out, so callers must be able to go on without the
    // missing piece.
    void Lacks(const File& file, pugi::xml_node element, const std::string& fault) const
    {
        if (!templates.leavesOutUnknown)
            file.Fail(element.offset_debug(), fault);
        LogError("left out: {}", file.At(element.offset_debug(), fault));
    }

    void AddComponent(Node& node, pugi::xml_node element, const Scope& scope)
    {
        if (!IsWanted(element, scope))
            return;
        const auto* type = ComponentTypes::Find(element.name());
        if (!type)
            return Lacks(scope.file, element, fmt::format("there is no component '{}'", element.name()));
        // The component joins its node now but gets its fields in BindAll, because its references
        // may name nodes that come later in the file.
        toBind.push_back({&node.Add(type->make(), type->hooks), element, &scope});
    }

    Templates& templates;
    std::vector<std::unique_ptr<Scope>> scopes;
    std::vector<Binding> toBind;
};

Templates& Templates::Instance()
{
    static auto* templates = new Templates;
    return *templates;
}

void Templates::SetRoot(std::filesystem::path folder)
{
    root = std::move(folder);
    // Frees the parsed documents, so references from Load end here; it must not happen between
    // building and binding.
    files.clear();
}

std::filesystem::path Templates::PathOf(std::string_view path) const
{
    // The ending is appended rather than replaced, so a name with a dot survives: "Card.v2"
    // becomes "Card.v2.xml".
    return root / (std::string(path) + ".xml");
}

bool Templates::Exists(std::string_view path) const
{
    // A cached template counts as present without a look at the disk.
    return files.contains(path) || std::filesystem::is_regular_file(PathOf(path));
}

std::vector<std::string> Templates::All(std::string_view folder) const
{
    std::vector<std::string> paths;
    const auto start = root / folder;
    // The iterator would throw on a missing folder; this way the list is just empty.
    if (!std::filesystem::is_directory(start))
        return paths;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(start))
    {
        // Gives paths in the form Load takes: with root "data", "data/Prefabs/Card.xml" becomes
        // "Prefabs/Card".
        if (entry.path().extension() == ".xml")
            paths.push_back(entry.path().lexically_relative(root).replace_extension().generic_string());
    }
    // Directories are walked in no specified order; sorting makes the result repeatable.
    std::ranges::sort(paths);
    return paths;
}

const Templates::File& Templates::Load(std::string_view path)
{
    const auto known = files.find(path);
    if (known != files.end())
        return *known->second;

    auto file = std::make_shared<File>();
    file->path = std::string(path) + ".xml"; // as in the sources: what lies under the root is a copy
    std::ifstream stream(PathOf(path), std::ios::binary);
    if (!stream)
        throw TemplateError(file->path + ": there is no such template");
    std::ostringstream text;
    text << stream.rdbuf();
    file->source = std::move(text).str();
    const auto result = file->document.load_buffer(file->source.data(), file->source.size());
    // Throws before the file is cached, so a broken file is read afresh next time.
    if (!result)
        file->Fail(result.offset, result.description());
    return *files.emplace(path, std::move(file)).first->second;
}

Node& Templates::Instantiate(std::string_view path, Node& parent, const TemplateParameters& parameters)
{
    Builder builder(*this);
    auto node = builder.Build(Load(path), parameters);
    // Binding precedes AddChild, so components have their fields when the tree joins the parent.
    // If a fault is thrown, the unfinished tree is freed and the parent is unchanged.
    builder.BindAll();
    return parent.AddChild(std::move(node));
}

void Templates::InstantiateScene(std::string_view path, Node& parent)
{
    Builder builder(*this);
    auto nodes = builder.BuildScene(Load(path));
    // Binds the trees together before the first one is added, since they may refer to each other.
    builder.BindAll();
    for (auto& node : nodes)
        parent.AddChild(std::move(node));
}

} // namespace engine
