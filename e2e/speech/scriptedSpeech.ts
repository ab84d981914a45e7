import { expect, type Page } from "@playwright/test";

interface Script {
  /** The recognition that has the microphone. */
  open?: (EventTarget & { lang: string }) | undefined;
  speaking?: SpeechSynthesisUtterance | undefined;
}

declare const script: Script;

function install() {
  const script: Script = {};
  class Recognition extends EventTarget {
    lang = "";
    start() {
      script.open = this;
      setTimeout(() => this.dispatchEvent(new Event("start")));
    }
    /** Does nothing at once, which gives a test on a busy machine a little longer to speak. */
    stop() {}
    abort() {
      if (script.open === this) script.open = undefined;
    }
  }
  Object.assign(window, { script, SpeechRecognition: Recognition });
  speechSynthesis.speak = (utterance) => void (script.speaking = utterance);
  speechSynthesis.cancel = () => void (script.speaking = undefined);
}

/** Replaces the browser's speech recogniser and its voice: a headless one hears nothing and has no voices. */
export async function scriptSpeech(page: Page) {
  await page.addInitScript(install);
  const speech = {
    /** The language that the microphone is listening for. */
    listensIn: () => page.evaluate(() => script.open?.lang),
    speaking: () => page.evaluate(() => script.speaking?.text),

    /** Waits for the microphone, and says this. No words stand for silence. */
    async say(words = "") {
      await page.waitForFunction((transcript) => {
        const { open } = script;
        open?.dispatchEvent(
          transcript
            ? Object.assign(new Event("result"), { results: [[{ transcript }]] })
            : Object.assign(new Event("error"), { error: "no-speech" }),
        );
        return open?.dispatchEvent(new Event("end"));
      }, words);
    },

    /** Waits until this is being spoken, and lets it end. */
    async hear(text: string) {
      await expect.poll(speech.speaking).toBe(text);
      await page.evaluate(() => {
        script.speaking?.dispatchEvent(new Event("end"));
        script.speaking = undefined;
      });
    },
  };
  return speech;
}
