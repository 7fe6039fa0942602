/*
 * Holds the frequent questions with their answers, and the bullets of the feedback card, as data
 * built once when the module loads. An answer is a list of parts that read on as one text, so that
 * a link can stand in the middle of a sentence. Entries that depend on the build are spread in
 * from a list of one or of none, so leaving one out does not disturb the order of the others.
 */
import { HAS_MORE_BEATS, SETTINGS } from '@/platform/build'

/**
 * The spaces around a link belong to the texts: the part before the mail address ends with a
 * space, and the one after it is just the full stop.
 */
interface AnswerPart {
  text: string
  /** An address that opens when the part is pressed. */
  link?: string
}

/**
 * The answers quote labels from the settings, such as "Master Volume" and "Give us Feedback". When
 * a label changes there, its answer has to change here.
 */
export interface FAQEntry {
  question: string
  answer: readonly AnswerPart[]
}

/**
 * Without contact the entry for beat makers is gone, and without community the one about finding
 * others. A missing feedback address removes nothing: the answer about offensive words then points
 * to the Content Filter instead of the feedback card.
 */
const { contact, community, feedback } = SETTINGS.links
/**
 * For an answer without links: plain('Yes.') gives [{ text: 'Yes.' }].
 */
const plain = (text: string): AnswerPart[] => [{ text }]

/** What this build has no address for is left out. */
export const FAQ_ENTRIES: readonly FAQEntry[] = [
  {
    question: 'What is Lyrivo?',
    answer: plain(
      'A place to practise freestyle rap. A beat plays, words stand on the beats where they belong, and you fill the rest with whatever comes to you. The app counts your bars and your days, so you can see yourself getting better.',
    ),
  },
  ...(HAS_MORE_BEATS
    ? [
        {
          question: 'Why do I see only one beat?',
          answer: plain(
            'Velmora by Zaltor Beats comes inside the app, so you always have something to rap to, even on a plane. All other beats come over the internet: connect, open the Beat Library and tap the ones you like. Once they are here, they play without a connection too.',
          ),
        },
      ]
    : []),
  {
    question: 'Why is the ball not on the beat?',
    answer: plain(
      'Headphones without a cable, and some phones, play sound a little late. Open Settings, choose "Correct Audio Lag / Ball Sync" and move the slider until the ball lands when you hear the beat. It takes half a minute. The place is kept for this device, so do it again when you change to other headphones.',
    ),
  },
  ...(contact
    ? [
        {
          question: 'I make beats. Can they be in the app?',
          answer: [
            { text: 'We would love to hear them. Send a link to your best two or three to ' },
            { text: contact, link: `mailto:${contact}` },
            { text: '.' },
          ],
        },
      ]
    : []),
  {
    question: 'How does Tap Mode work?',
    answer: plain(
      'You bring the music: a friend who beatboxes, a record, or nothing at all. In the play menu, press the gear beside "Beat", choose "No Beat" and tap the button in time: that sets your tempo. "Play" brings the words, and the round play button below them starts the ball. Words keep coming for as long as you keep going. You need no downloaded beat for it.',
    ),
  },
  {
    question: 'How does Endless Mode work?',
    answer: plain(
      'It has no last bar. In the play menu, press the gear beside "Beat" and choose "Endless Playlist". After as many bars as "Duration" says, 16 at first, the next beat from your queue takes over with fresh words, until you have had enough.',
    ),
  },
  ...(community
    ? [
        {
          question: 'I have nobody to freestyle with.',
          answer: [
            { text: 'Then meet the others: beginners and old hands trade verses in ' },
            { text: 'our community', link: community },
            { text: '. Nobody there minds a missed rhyme.' },
          ],
        },
      ]
    : []),
  {
    question: 'The game is too loud.',
    answer: plain(
      'Open Settings and pull "Master Volume" down. It turns down the beats only, so your own music and your calls stay as they are.',
    ),
  },
  {
    question: 'The music goes on when I close the app.',
    answer: plain(
      'That is meant for practising with the phone in your pocket. To stop it, open Settings and switch "Background Audio Playback" off.',
    ),
  },
  {
    question: 'I saw an offensive word.',
    answer: plain(
      feedback
        ? 'Sorry, that should not happen. Please tell us which one with the card "Give us Feedback" at the top of this page, and we will take it out for everybody.'
        : 'Sorry, that should not happen. Open Settings and choose "Content Filter" to hide more kinds of words.',
    ),
  },
]

/**
 * Kept without a bullet sign, because FeedbackCard puts one before each line for both designs.
 */
export const FEEDBACK_BULLETS = [
  'Share your ideas for future features.',
  'Inform us about bugs and errors.',
  'Tell us what you think about the app.',
]
