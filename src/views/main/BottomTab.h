// A button of the bar at the foot of the main screen. The one whose page is open stands out; a lock lies over one that
// the player does not have yet.
#pragma once

#include "engine/core/Fields.h"
#include "engine/motion/Tween.h"

namespace game
{

class BottomTab final : public engine::Component
{
public:
    void SetSelected(bool on);
    void SetPlate(std::string_view name); // other drawings
    void SetLocked(bool on) { _Lock->SetActive(on); }
    void SetRedDot(bool on) { _RedDot->SetActive(on); }
    void SetUnlockAnim(bool on) { _UnlockAnim->SetActive(on); } // it is new

    void Bind(engine::Fields& fields) override;

private:
    void ShowPlate() const;

    std::string plate = "func"; // the name of its drawings
    engine::Ref<engine::ScaleTween> _Content;
    engine::Ref<engine::Node> _Lock, _RedDot, _UnlockAnim;
    bool isSelected = false;
};

} // namespace game
