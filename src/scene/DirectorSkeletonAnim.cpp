/*
 * Plays a director's two clips in turn without end: each clip runs once, and its completion starts
 * the next.
 */
#include "scene/DirectorSkeletonAnim.h"

#include "engine/core/Templates.h"
#include "scene/FigureSpeed.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

COMPONENT(DirectorSkeletonAnim)

constexpr int clipCount = 2;

} // namespace

void DirectorSkeletonAnim::InitAnim(const ThemedBusiness& business)
{
    _SkeletonAnim->SetData(ThemeUtil::GetDirectorDataAsset(business));
    _SkeletonAnim->OnComplete([this] { PlayNext(); });
    // The message reports only changes, so a director set up during a speed-up gets the right pace
    // here.
    ApplySpeed();
    PlayNext();
}

void DirectorSkeletonAnim::OnItemInit()
{
    On(MessageName::SpeedUpStateChange, [this] { ApplySpeed(); });
}

void DirectorSkeletonAnim::PlayNext()
{
    // Cycles through 1 and 2: from 0 it gives 1, then 1 % 2 + 1 = 2, then 2 % 2 + 1 = 1.
    clipCounter = clipCounter % clipCount + 1;
    _SkeletonAnim->Play(fmt::format("animation0{}", clipCounter), false);
}

void DirectorSkeletonAnim::ApplySpeed()
{
    _SkeletonAnim->SetTimeScale(FigureSpeed());
}

} // namespace game
