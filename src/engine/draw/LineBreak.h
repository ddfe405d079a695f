// Where a text may go on in the next line: after blanks and hyphens, and between Chinese or Japanese characters, whose
// punctuation never stands alone at a line's start or end.
#pragma once

namespace engine
{

bool IsBlank(char32_t character);
bool MayBreak(char32_t before, char32_t after);

} // namespace engine
