// The way to the staff page from everywhere:
//
//     CollectionViewUtil::ShowCollectionView(PageFrom::main);
#pragma once

#include "ui/windows/PageFrom.h"

namespace game::CollectionViewUtil
{

void ShowCollectionView(PageFrom from);

} // namespace game::CollectionViewUtil
