// Where a text may go on in the next line: after blanks and hyphens, and between Chinese or Japanese characters, whose
// punctuation never stands alone at a line's start or end. Japanese words are longer than a character and have no
// blanks between them, so a Japanese text had better go on behind a phrase.
#pragma once

namespace engine
{

bool IsBlank(char32_t character);
bool MayBreak(char32_t before, char32_t after);

bool IsKana(char32_t character);                  // only Japanese has them
bool EndsPhrase(char32_t before, char32_t after); // as far as the characters tell, where MayBreak allows it

} // namespace engine
