/*
 * Evaluates keyed curves and chooses the slopes that make them smooth. Smooth needs keys sorted by
 * time and must run before a smooth curve is read, since At only uses the slopes stored in the
 * keys. Named curves come from a table that is read once, at the first request.
 */
#include "engine/motion/Curve.h"

#include <map>
#include <string>

#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "engine/services/Content.h"

namespace engine
{

namespace
{

using Table = std::map<std::string, Curve, std::less<>>;

// {"Bomb": {"keys": [[0, 0], [0.5, 1.2], [1, 1]]}, "Line": {"linear": true, "keys": ...}}
Table ReadTable()
{
    constexpr auto path = "Config/TweenCurves";
    Table table;
    try
    {
        const auto text = Content::Instance().Text(path);
        if (!text)
            throw std::runtime_error("is missing");
        const auto file = nlohmann::ordered_json::parse(*text);
        for (const auto& [name, entry] : file.items())
        {
            std::vector<Curve::Key> keys;
            for (const auto& key : entry.at("keys"))
                keys.push_back({key.at(0), key.at(1), entry.value("linear", false)});
            // Curves are entered one by one, so those before a faulty entry remain usable.
            table.emplace(name, Curve(std::move(keys)));
        }
    }
    catch (const std::exception& fault)
    {
        LogError("{}: {}", path, fault.what());
    }
    return table;
}

// The slope at a key between two ways: none at a turning point, otherwise one that keeps the curve from overshooting.
// The second way begins at turnAt, which is another time when the run begins anew there.
float SlopeBetween(const Curve::Key& from, const Curve::Key& turn, float turnAt, const Curve::Key& to)
{
    const float before = turn.at - from.at, after = to.at - turnAt;
    if (before <= 0 || after <= 0)
        return 0;
    // A weighted harmonic mean, in which the flatter side counts more: slopes of 1 and 3 over
    // equal times give 1.5, not 2. The check for opposite or zero slopes also keeps the division
    // below from meeting a zero.
    const float in = (turn.value - from.value) / before, out = (to.value - turn.value) / after;
    if (in * out <= 0)
        return 0;
    return 3 * (before + after) / ((2 * after + before) / in + (after + 2 * before) / out);
}

} // namespace

Curve::Curve(std::vector<Key> points) : keys(std::move(points))
{
    Smooth(keys);
}

const Curve* Curve::Named(std::string_view name)
{
    // Never freed, so the pointers handed out stay valid until the program ends.
    static const auto* table = new Table(ReadTable());
    const auto found = table->find(name);
    return found == table->end() ? nullptr : &found->second;
}

float Curve::At(std::span<const Key> keys, float time)
{
    if (time <= keys.front().at)
        return keys.front().value;
    if (time >= keys.back().at)
        return keys.back().value;
    // The time now lies strictly between the first and the last key. So there are at least two
    // keys, and the search stops at the last one at the latest.
    const auto* to = &keys[1];
    while (to->at <= time)
        ++to;
    const auto& from = to[-1];
    const float length = to->at - from.at;
    const float done = (time - from.at) / length, left = 1 - done;
    if (from.straight)
        return from.value * left + to->value * done;
    // A cubic Hermite curve: the values are weighted by how near they are, and the slopes bend the
    // way between. From 0 to 1 with both slopes 0, a quarter of the time gives 0.15625 and half of
    // it 0.5.
    return from.value * left * left * (1 + 2 * done) + to->value * done * done * (1 + 2 * left) +
           length * done * left * (from.slope * left - to->slope * done);
}

void Curve::Smooth(std::span<Key> keys)
{
    for (std::size_t i = 1; i + 1 < keys.size(); ++i)
        keys[i].slope = SlopeBetween(keys[i - 1], keys[i], keys[i].at, keys[i + 1]);
    // The ends otherwise keep their slope of 0. In a closed run the last way leads into the first:
    // the keys 0:0, 1:1, 3:-1, 4:0 arrive and leave with slope 1, so both ends get 1.
    if (keys.size() > 2 && keys.front().value == keys.back().value)
    {
        auto& first = keys.front();
        auto& last = keys.back();
        first.slope = last.slope = SlopeBetween(keys[keys.size() - 2], last, first.at, keys[1]);
    }
}

} // namespace engine
