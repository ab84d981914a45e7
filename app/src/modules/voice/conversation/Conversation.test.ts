/*
 * Runs a Conversation against fake recognisers, a fake assistant and a fake voice, with the clock
 * under the test's control. begin opens a conversation and returns the record `at`, through which
 * a test plays the outside world and sees what reached it: recognised words go in, and questions,
 * utterances and loaded models can be read back. Time moves only through pass, so the waits in the
 * tests follow from the delays in Conversation, SpeechInput and the fakes, and a changed delay
 * there can break a test here.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { S } from "@/generated/S";
import type { OfflineHearer } from "@/platform/speech/OfflineModel";
import { Recogniser, type EngineEvents } from "@/platform/speech/Recogniser";
import type { Utterance } from "@/platform/speech/speak";
import type { Answer, Message } from "./askAssistant";
import { Conversation } from "./Conversation";
import { SpeechInput } from "./SpeechInput";
import { LocalStt } from "./LocalStt";
import type { VoiceSettings } from "./voiceSettings";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());
/**
 * Promise callbacks run between the timers too, which a turn needs: its steps alternate between
 * awaited results and new timeouts.
 */
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

/**
 * Puts the real SpeechInput, Recogniser and LocalStt on top of fakes and starts the first turn.
 * The defaults choose the system's recogniser for en_IN.
 */
async function begin(voice: Partial<VoiceSettings> = {}, { hasSystem = true, download = 0 } = {}) {
  const at = {
    system: undefined as EngineEvents | undefined,
    local: undefined as OfflineHearer | undefined,
    opened: 0,
    models: [] as { address: string; life: AbortSignal }[],
    asked: [] as (readonly Message[])[],
    answer: { text: "Yes.", actions: [], failed: false } as Answer,
    spoken: [] as (Utterance & { end: (isSpoken: boolean) => void })[],
  };
  const system = new Recogniser({
    prepare: async () => hasSystem,
    locales: async () => [],
    open(_, events) {
      at.opened++;
      at.system = events;
      // stop still ends with a result, while cancel forgets the events. After a session was
      // opened, an undefined at.system therefore shows that it was cancelled.
      return { stop: () => events.ended(), cancel: () => (at.system = undefined) };
    },
  });
  const local = new LocalStt(async (address, life) => {
    at.models.push({ address, life });
    // The wait ignores `life`, so a model can arrive here after it was given up.
    await new Promise((over) => setTimeout(over, download));
    return {
      async listen(hearer, stopped) {
        at.local = hearer;
        stopped.addEventListener("abort", () => (at.local = undefined));
      },
    };
  });
  const conversation = new Conversation({
    speechInput: new SpeechInput(system, local),
    async ask(messages) {
      at.asked.push(messages);
      await new Promise((over) => setTimeout(over, 50));
      return at.answer;
    },
    // Stays pending until the test calls end, whose argument says whether the text was read aloud.
    speak: (utterance) => new Promise((end) => at.spoken.push({ ...utterance, end })),
  });
  conversation.setVoice({ lang: "en_IN", engine: "google", ...voice });
  await conversation.start();
  // Listening starts 100 ms after start, so the first turn has begun by now if there is something
  // to listen with.
  await pass(110);
  // The 60 ms cover the 50 ms that an answer takes, so a question has its answer when this
  // returns.
  const say = async (words: string) => {
    at.system?.words(words);
    at.system?.ended();
    await pass(60);
  };
  return { at, conversation, say, state: () => conversation.state.getState() };
}

it("ends an utterance after three quiet seconds, is happy before it speaks, and can be interrupted", async () => {
  // There is no offline model for ta_IN, so the system's recogniser listens although the engine is
  // local.
  const { at, conversation, state } = await begin({ lang: "ta_IN", engine: "local" });
  at.answer = { text: "x".repeat(1000), actions: [{ label: "Light on", ok: true }], failed: false };
  at.system?.words("light");
  await pass(2900);
  at.system?.words("light on");
  await pass(2900);
  expect(at.asked).toEqual([]);
  // The utterance ends 3000 ms after the last words, the answer takes 50 ms and the happy face 800
  // ms, so speech begins at 3850 ms. This reaches 3800 ms, and the next 100 ms go past that point.
  await pass(900);
  expect(state()).toMatchObject({ happy: true, content: at.answer.text });
  expect(at.spoken).toEqual([]);
  await pass(100);
  expect(at.spoken).toMatchObject([{ text: "x".repeat(600), lang: "ta-IN" }]);
  expect(at.system).toBeUndefined();

  conversation.poke();
  expect(at.spoken[0]?.signal.aborted).toBe(true);
  // The result of an interrupted utterance must not count, or the answer would come back on screen
  // as one that no voice could read.
  at.spoken[0]?.end(false);
  await pass(1000);
  expect([state().phase, state().content, at.opened]).toEqual(["listening", "", 2]);
});

it("sends the last twenty messages with the new one", async () => {
  const { at, say } = await begin();
  for (let turn = 1; turn <= 12; turn++) {
    await say(`question ${turn}`);
    at.spoken.at(-1)?.end(true);
    await pass(350);
  }
  // Eleven turns made 22 messages, of which the last 20 are kept. That drops question 1 and its
  // answer, and the twelfth question makes 21.
  expect(at.asked.at(-1)).toHaveLength(21);
  expect(at.asked.at(-1)?.[0]).toEqual({ role: "user", content: "question 2" });
});

it("leaves an answer on screen that no voice could read", async () => {
  const { at, say, state } = await begin();
  await say("hello");
  at.spoken[0]?.end(false);
  await pass(400);
  // An empty turn starts another one, which must keep the unread answer too.
  await say("");
  expect(state()).toMatchObject({ phase: "listening", content: "Yes." });
});

// Without a sign of life a turn ends after 7 s and is tried once more. Other errors count as turns
// without words, of which the second pauses. A denial isn't retried, so the microphone was opened
// once.
it.each([
  ["no sign of life", () => undefined, 2, S.aivEngineStuck],
  ["errors of any kind", (events?: EngineEvents) => events?.ended("failed"), 2, ""],
  ["a denied microphone", (events?: EngineEvents) => events?.ended("denied"), 1, S.aivMicNeeded],
])("pauses after %s", async (_, happen, opened, content) => {
  const { at, state } = await begin();
  for (let second = 0; second < 40; second++) {
    happen(at.system);
    await pass(1000);
  }
  expect(state()).toMatchObject({ phase: "paused", content });
  expect([at.opened, at.system]).toEqual([opened, undefined]);
});

it("needs the system's recogniser only where that is to listen", async () => {
  expect((await begin({}, { hasSystem: false })).state()).toMatchObject({
    phase: "paused",
    content: S.aivNoStt,
  });
  const { at } = await begin({ lang: "auto", engine: "local" }, { hasSystem: false });
  // Blank text doesn't end the turn, so the next final text is still heard, and it arrives
  // trimmed.
  at.local?.onFinal(" ");
  at.local?.onFinal(" pump on ");
  await pass(0);
  expect(at.asked).toEqual([[{ role: "user", content: "pump on" }]]);
  expect(at.local).toBeUndefined();
});

it("sends no progress text to the assistant, loads a model once, and frees it for another language", async () => {
  const { at, conversation, state } = await begin({ engine: "local" }, { download: 20_000 });
  expect(state().content).toBe(S.aivPreparingModel);
  // A tap has nothing to finish while the model loads, so the notice on screen isn't taken for
  // words.
  conversation.poke();
  // The download of 20 s and two silent turns of 8 s, with 250 ms between them, lead to a pause
  // after about 36 s. The second turn uses the loaded model.
  await pass(40_000);
  expect([state().phase, at.asked.length, at.models.length]).toEqual(["paused", 0, 1]);

  conversation.setVoice({ lang: "hi_IN", engine: "local" });
  conversation.poke();
  await pass(200);
  expect(at.models.map(({ life }) => life.aborted)).toEqual([true, false]);
  expect(at.models[1]?.address).toMatch(/small-hi-0.22.zip$/);
  conversation.close();
  // The download ends within this time, after the close, and must not open a microphone.
  await pass(30_000);
  expect([at.models[1]?.life.aborted, at.local, at.system]).toEqual([true, undefined, undefined]);
});

it("speaks no answer that comes after it was closed", async () => {
  const { at, conversation } = await begin();
  at.system?.words("hello");
  at.system?.ended();
  await pass(10);
  // The answer is still 40 ms away. It may be shown, but must lead to no speech and leave no
  // timer.
  conversation.close();
  await pass(100);
  expect([at.asked.length, at.spoken.length, vi.getTimerCount()]).toEqual([1, 0, 0]);
});
