// The way to the staff page from everywhere:
//
//     CollectionViewUtil::ShowCollectionView(PageFrom::main, BusinessType::Hall);
#pragma once

#include <optional>

#include "foundation/towns/BusinessType.h"
#include "ui/windows/PageFrom.h"

namespace game::CollectionViewUtil
{

// Whoever works at the place is in view then.
void ShowCollectionView(PageFrom from, std::optional<BusinessType> place = {});

} // namespace game::CollectionViewUtil
