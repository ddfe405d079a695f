// Windows, items and scenes are described in XML files and built from them:
//
//     <template width="900" title="">                            parameters with their start values (optional element)
//       <node name="Frame" x="0" y="40">                         a node: name tag active x y rotation ry scale sx sy
//         <Sprite atlas="CommonAtlas" sprite="window"            a component by its class name, with its fields
//                 width="{width}" height="{width*1.2}"/>
//         <use template="Kit/Button" name="Ok" text="OK"/>       another file; other attributes are its parameters
//         <node name="Note" when="title"/>                       only when the parameter is not empty, 0 or false
//       </node>
//     </template>
//
// What is written inside a <use> is added to the root node of the used piece; nodes go to its node marked slot="true",
// if it has one. Faults are reported with file and line.
#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Fields.h"

namespace engine
{

class TemplateError : public std::runtime_error
{
    using std::runtime_error::runtime_error;
};

using TemplateParameters = std::map<std::string, std::string, std::less<>>;

class Templates
{
public:
    static Templates& Instance();

    // The folder that paths start from.
    void SetRoot(std::filesystem::path folder);

    // Shows what is half done: components and pieces that don't exist yet are left out and logged.
    void LeaveOutUnknown(bool on) { leavesOutUnknown = on; }

    bool Exists(std::string_view path) const;
    std::vector<std::string> All(std::string_view folder) const;

    // Builds the template as the last child of a node and switches it on. Throws TemplateError, and then adds nothing.
    Node& Instantiate(std::string_view path, Node& parent, const TemplateParameters& parameters = {});

    // Adds the top-level nodes of a scene file.
    void InstantiateScene(std::string_view path, Node& parent);

private:
    struct File;
    class Builder;

    const File& Load(std::string_view path);
    std::filesystem::path PathOf(std::string_view path) const;

    std::filesystem::path root;
    bool leavesOutUnknown = false;
    std::map<std::string, std::shared_ptr<const File>, std::less<>> files;
};

// Makes a component class known to templates under its name. One stands in the source file of each such class:
//
//     COMPONENT(SettingView)
class ComponentTypes
{
public:
    struct Type
    {
        std::unique_ptr<Component> (*make)();
        std::uint8_t hooks;
    };

    static void Add(std::string_view name, Type type);
    static const Type* Find(std::string_view name);
};

template <class T> struct ComponentType
{
    explicit ComponentType(std::string_view name)
    {
        ComponentTypes::Add(name, {[]() -> std::unique_ptr<Component> { return std::make_unique<T>(); }, HooksOf<T>()});
    }
};

} // namespace engine

#define COMPONENT(Class) const ::engine::ComponentType<Class> typeOf##Class(#Class);
