/*
 * Checks which of four notices reach a phone under three settings: nothing chosen, muted alarms
 * and quiet hours. Each run saves the settings first and then sends, since they are applied at the
 * moment of sending.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";

const at = simulatorForTests();

/**
 * Cuts HH:MM out of the ISO text, which is in UTC, hence the time zone saved with the settings.
 */
const hoursFromNow = (hours: number) =>
  new Date(at.simulator.world.clock.now() + hours * 3_600_000).toISOString().slice(11, 16);

test.each([
  { name: "nothing chosen", muted: {}, quiet: false, pushed: ["News", "Minor", "Critical", "Home"] },
  { name: "muted alarms", muted: { alarm: ["push"] }, quiet: false, pushed: ["News", "Home"] },
  { name: "quiet hours", muted: {}, quiet: true, pushed: ["Critical", "Home"] },
])("what reaches the phone with $name", async ({ muted, quiet, pushed }) => {
  const { notifications, people, push } = at.simulator.world;
  const { token } = (await at.signIn()).body;
  await at.post("/brand/api/push/phones", { token: "phone" }, token);
  const [quietStart, quietEnd] = quiet ? [hoursFromNow(-1), hoursFromNow(1)] : [null, null];
  await at.put("/brand/api/me/notifications", { muted, quietStart, quietEnd, timezone: "UTC" }, token);

  const to = [people.demo.demo];
  notifications.send(to, { type: "GENERAL", subject: "News", text: "" });
  notifications.send(to, { type: "ALARM", subject: "Minor", text: "", info: { alarmSeverity: "MINOR" } });
  notifications.send(to, {
    type: "ALARM",
    subject: "Critical",
    text: "",
    info: { alarmSeverity: "CRITICAL" },
  });
  // Being GENERAL and without a category, this notice counts as an announcement, so muted alarms
  // leave it alone. Its info type carries it through quiet hours.
  notifications.send(to, { type: "GENERAL", subject: "Home", text: "", info: { type: "security" } });
  expect(push.to("phone").map(({ title }) => title)).toEqual(pushed);
});
