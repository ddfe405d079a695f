/*
 * Opens the staff page, storing the origin first so that the page finds it when it opens.
 */
#include "ui/windows/CollectionViewUtil.h"

#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game::CollectionViewUtil
{

void ShowCollectionView(PageFrom from)
{
    PageFromUtil::Instance().CollectionPageFrom = from;
    WindowControlUtil::ShowWindow(WindowID::CollectionView);
}

} // namespace game::CollectionViewUtil
