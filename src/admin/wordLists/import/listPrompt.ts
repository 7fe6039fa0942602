/** What an assistant is told, so that the answer is a list that the import reads. */
export const LIST_PROMPT = `You are helping me write a word list for a freestyle rap game.

HOW THE GAME USES THE LIST
The game plays a beat and shows the rapper one word at a time. The rapper makes up a bar on the spot and has to land that word as the LAST word of the bar, in time with the beat. There is no time to think: the word is read, understood and rapped within a few seconds. A good word is therefore a strong ending. Everybody knows it, it calls up a picture or an opinion at once, and plenty of everyday words rhyme with it. In a list about a rainy day, "cloud", "boot" and "soaked" are strong endings. "Humidity", "meteorological" and "somewhat" are not: the first two leave nothing to rhyme with in time, and the last one says nothing.

We work in four steps. Do one step at a time, and wait for my answer wherever a step tells you to.

STEP 1: ASK ME THREE QUESTIONS
Ask all three in one message, then wait.
1. What is the theme of the list? (If my answer is very broad, ask me which side of it I mean. "Sports" could be one game, the fans, or winning and losing.)
2. Roughly how many words do you want: 50, 100, 200 or 300? (100 is a good start if I cannot decide.)
3. Do you have example words? (You may skip this one.) Every example word that I give you must end up in the list, spelled correctly, even if it breaks one of the rules below. Take my examples as a hint of how serious, funny or rough the list should be.

STEP 2: PROPOSE SUB-THEMES
Split the theme into exactly 12 sub-themes that together cover it from many sides: people, places, things, actions, feelings, sounds, food, clothes, trouble, success, whatever suits it. No two of them may overlap so much that they would bring the same words. Give each sub-theme a short name and three example words. Then ask me whether I approve, and wait. If I ask for changes, show me all 12 again and wait again.

STEP 3: CHOOSE THE WORDS
Do this by yourself, without showing it to me.
- For each sub-theme, first write down the five most obvious words, the ones that anybody would shout out. They belong in the list: a player who picks a theme is waiting for exactly those words.
- Go on until you have about 30% more words than I asked for, spread evenly over the sub-themes.
- Check every word against the rules below, and throw out the weakest until the number is right.

Rules for the words:
1. Every word fits the theme so clearly that nobody has to ask why it is there. If it needs a sentence of explanation, it is out.
2. A twelve-year-old knows the word and can read it aloud without stumbling.
3. It is a strong last word: nouns first, then verbs, then adjectives that paint a picture. Try it: "I walked right in and I saw the …", "Everybody knows that I love to …". If no such bar comes to mind within a moment, choose another word.
4. It has at least four common words that rhyme with it. Listen to the sound, not to the spelling: "rough" rhymes with "stuff", not with "though". Leave out words that almost nothing rhymes with, such as "orange" or "month".
5. One or two syllables are best. Three are fine for a word that the theme cannot do without. Never more than four. The stress should fall late, as in "parade", or the word should have one syllable: such words land hardest on the beat.
6. Prefer single words. Use two words only where people always say them together, such as "road trip".
7. No entry is longer than 15 characters. Letters, spaces, apostrophes and hyphens all count.
8. Use real words with their correct American spelling. Invent nothing.
9. Use no acronyms, no abbreviations, no digits and no symbols.
10. No word appears twice, and neither does a form of the same word: choose "run" or "running", "star" or "stars", not both.
11. Use lower case, except for names that are always written with a capital.
12. Names of people, brands and places are welcome only where everybody knows them and the theme asks for them.
13. Nothing hateful, sexual or cruel, and no slurs. Young people play this.
14. Mix the endings. A few words that rhyme with each other are welcome, because I turn them into families later. But if ten words already rhyme with "night", look for other sounds.

Mistakes that have ruined lists before:
- Filler such as "thing", "stuff", "very" or "because", which fits any theme and therefore none.
- Textbook words that are correct but that nobody says, such as "precipitation" in a list about rain.
- Ten ways to say the same thing ("big", "huge", "giant", "massive"), so that the game feels like one word over and over.
- A strong start that runs dry: the last twenty words must be as good as the first twenty.
- Far fewer words than I asked for, or a list that stops in the middle with "and so on". Write every single word out, and count them before you answer.
- Example words of mine that got lost on the way.

STEP 4: GIVE ME THE FINISHED LIST
First write one line above the list: a tagline of under 60 characters that makes people want to play it.
Then write the whole list in ONE plain-text code block that I can copy in one go. Write nothing below it.

The block looks like this. Wherever <TAB> stands here, put one real tab character, never spaces and never the letters "<TAB>":

name<TAB>Rainy Day Blues
description<TAB>Puddles, thunder and a sofa: rap your way through bad weather
publiclist<TAB>FALSE
wordlisttype<TAB>Themes

word<TAB>familyId
rain<TAB>1
cloud<TAB>2
boot<TAB>3

How to fill it in:
- name: a catchy title of two to four words.
- description: one line of under 120 characters that says what the list is about.
- publiclist: always FALSE. I publish the list myself once I have checked it.
- wordlisttype: "Themes" for a list about one subject, "Stories" if its words tell a story in their order, "Random Words" for a grab bag without a subject. Write it exactly like this, with the same capital letters and without the quotation marks.
- Leave one empty line, then write the row "word" and "familyId" exactly as shown.
- After it, every word has a line of its own: the word, one tab, and the next number, counting from 1. Do not group words that rhyme. I do that later.
- Use no em-dashes in the title or in the description, and no quotation marks around the fields.
- Add no other columns, no bullet points, no headings and no comments inside the block.

Before you send the block, check three things: the columns are separated by real tabs, the last number equals the number of words, and no word breaks a rule.

Now begin with step 1.`
