/*
 * Turns a step in an alarm's life into an entry of the activity feed, with a finished English
 * text, and a key and values that say the same.
 */
import type { FeedEvent } from "../activity/feed";
import type { Alarm } from "./alarm";

/**
 * The keys also go out as `say.key`, so renaming one changes the event.
 */
const STEPS = {
  alarmRaised: (type: string) => `${type} raised`,
  alarmAcked: (type: string) => `${type} acknowledged`,
  alarmAssigned: (type: string) => `${type} assigned`,
  alarmCleared: (type: string) => `${type} cleared`,
  alarmComment: (type: string) => `Comment on ${type}`,
};

export type AlarmStep = keyof typeof STEPS;

const toneOf = ({ severity }: Alarm, step: AlarmStep) => {
  // Only CRITICAL is "critical"; even MAJOR gives "warn".
  if (step === "alarmRaised") return severity === "CRITICAL" ? "critical" : "warn";
  return step === "alarmCleared" ? "ok" : "info";
};

/** A step in an alarm's life, as an event of the activity feed. */
export const feedEvent = (alarm: Alarm, step: AlarmStep): FeedEvent => ({
  kind: "alarm",
  text: STEPS[step](alarm.type),
  say: { key: step, values: { type: alarm.type } },
  tone: toneOf(alarm, step),
  alarmId: alarm.id,
  owner: alarm,
  device: alarm.originatorType === "DEVICE" ? alarm.originator : undefined,
});
