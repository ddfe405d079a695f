// What most tests read.
#pragma once

#include <gtest/gtest.h>

#include "Game.h"
