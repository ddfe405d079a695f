#include "ui/windows/CollectionViewUtil.h"

#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game::CollectionViewUtil
{

void ShowCollectionView(PageFrom from, std::optional<BusinessType> place)
{
    PageOrigins::Instance().Collection = from;
    WindowControlUtil::ShowWindow(WindowID::CollectionView, place ? std::any(*place) : std::any());
}

} // namespace game::CollectionViewUtil
