/** One or more words, each of letters alone or digits alone, with one blank after each but the last. */
const WORDS = /^(?:(?:[a-zäöü]+|\d+)(?: |$))+$/i;

/** Whether a voice assistant understands the name. One blank may end it. */
export function isVoiceNameFormatCorrect(name: string): boolean {
  return WORDS.test(name);
}
