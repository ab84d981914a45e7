/*
 * Decides whether a notice may reach a user on a channel, and serves the settings behind that
 * decision. The rule is installed as the gate of the notifications area, so inbox, push and
 * telegram ask it when a notice is sent and get an answer from the settings of that moment. The
 * test route applies the same rule, adds the reasons why a channel cannot reach the user at all,
 * and reports the result for each channel.
 */
import type { Context } from "hono";
import { badRequest, bodyOf } from "../../area";
import type { Ground } from "../../ground";
import { isRecord } from "../../json";
import type { User } from "../people/people";
import type { Notice } from "./notifications";
import type { pushArea } from "./push";
import type { telegramArea } from "./telegram";

type World = Ground & ReturnType<typeof pushArea> & ReturnType<typeof telegramArea>;

const CHANNELS = ["email", "push", "inapp", "sms", "whatsapp", "telegram"] as const;
type Channel = (typeof CHANNELS)[number];

/**
 * Muting is ignored on a category's locked channels: with "inapp" muted for security, a notice of
 * that category still reaches the inbox.
 */
const CATEGORIES: readonly { id: string; label: string; locked: Channel[] }[] = [
  { id: "announcement", label: "Announcement", locked: [] },
  { id: "maintenance", label: "Planned maintenance", locked: [] },
  { id: "account", label: "Account", locked: ["email"] },
  { id: "billing", label: "Billing", locked: ["email"] },
  { id: "security", label: "Security", locked: ["email", "inapp"] },
  { id: "alarm", label: "Alarm", locked: ["inapp"] },
  { id: "insight", label: "AI insight", locked: [] },
  { id: "report", label: "Report", locked: [] },
];

export interface Choices {
  readonly muted: Record<string, unknown>;
  readonly quietStart: string | null;
  readonly quietEnd: string | null;
  readonly timezone: string;
  readonly phone: string | null;
  readonly whatsappOptIn: boolean;
}

/**
 * This one object is shared by all users without saved choices, so it must not be changed in
 * place.
 */
const UNTOUCHED: Choices = {
  muted: {},
  quietStart: null,
  quietEnd: null,
  timezone: "Asia/Kolkata",
  phone: null,
  whatsappOptIn: false,
};

const TEST: Notice = {
  type: "GENERAL",
  subject: "Test notification",
  text: "This is how KESTRIN reaches you.",
};

/**
 * The times are zero-padded and on a 24-hour clock, so they can be compared as text. An unknown
 * zone makes this throw, which choicesIn uses as its check.
 */
const timeIn = (timeZone: string, at: number) =>
  new Date(at).toLocaleTimeString("en-GB", { timeZone, hour: "2-digit", minute: "2-digit" });

function choicesIn({
  muted,
  quietStart,
  quietEnd,
  timezone,
  phone,
  whatsappOptIn,
}: Record<string, unknown>): Choices {
  // Refuses undefined as well: a request must carry both quiet hours, even if they are null.
  const time = (value: unknown) => {
    if (value === null || (typeof value === "string" && /^\d\d:\d\d$/.test(value))) return value;
    throw badRequest("A quiet hour is HH:MM or null");
  };
  if (!isRecord(muted) || !Object.values(muted).every(Array.isArray)) throw badRequest("muted holds lists");
  try {
    timeIn(String(timezone), 0);
  } catch {
    throw badRequest("The time zone is unknown");
  }
  // The result replaces the saved choices as a whole, so a phone left out becomes null and a
  // whatsappOptIn left out becomes false.
  return {
    muted,
    quietStart: time(quietStart),
    quietEnd: time(quietEnd),
    timezone: String(timezone),
    phone: typeof phone === "string" ? phone : null,
    whatsappOptIn: whatsappOptIn === true,
  };
}

/** What each user permits, by category and channel. The test message counts as an announcement. */
export function deliveryArea({ brand, caller, clock, notifications, outbox, people, push, telegram }: World) {
  const chosen = new Map<User, Choices>();
  const choicesOf = (user: User) => chosen.get(user) ?? UNTOUCHED;
  const phoneOf = (user: User) => choicesOf(user).phone ?? user.phone;

  function isQuiet({ quietStart: start, quietEnd: end, timezone }: Choices) {
    if (start === null || end === null) return false;
    const now = timeIn(timezone, clock.now());
    // A start later than the end means a window that passes midnight. With 22:00 to 06:00, 23:30
    // is quiet by the first comparison and 05:00 by the second, while 06:00 is not, as the end is
    // exclusive. Equal times give an empty window.
    return start <= end ? start <= now && now < end : start <= now || now < end;
  }

  /** Why the user's settings block a notice on a channel. */
  function heldBack(user: User, { type, category, info = {} }: Notice, channel: Channel) {
    const choices = choicesOf(user);
    // An explicit category wins. Otherwise the type decides: ALARM_COMMENT and DEVICE_ACTIVITY
    // count as alarms, ENTITY_ACTION as an announcement.
    const id = category ?? (/ALARM|DEVICE/.test(type) ? "alarm" : "announcement");
    const muted = choices.muted[id];
    const isLocked = CATEGORIES.find((one) => one.id === id)?.locked.includes(channel);
    // Muting is tested before severity, so a muted alarm is held back even when it is critical.
    if (!isLocked && Array.isArray(muted) && muted.includes(channel)) return "Turned off by them";
    // Quiet hours concern only these three channels; email, inapp and telegram go through.
    const rings = channel === "push" || channel === "sms" || channel === "whatsapp";
    // A home's alarm has no severity of its own.
    const { alarmSeverity, type: about } = info as { alarmSeverity?: string; type?: string };
    const isCritical = alarmSeverity === "CRITICAL" || about === "security";
    return rings && !isCritical && isQuiet(choices) ? "Their quiet hours" : undefined;
  }
  notifications.letThrough((user, notice, channel) => heldBack(user, notice, channel) === undefined);

  function unreachable(user: User, channel: Channel) {
    if (channel === "push" && push.phonesOf(user.email).length === 0)
      return "The app is not installed or notifications are off";
    if (channel === "telegram" && !telegram.chatOf(user)) return "Telegram not linked";
    if (channel === "whatsapp" && !choicesOf(user).whatsappOptIn)
      return "Has not agreed to WhatsApp messages";
    return (channel === "sms" || channel === "whatsapp") && !phoneOf(user) ? "No phone number" : undefined;
  }

  const me = (request: Context) => people.userOf(caller(request));
  const documentOf = (user: User) => ({
    channels: CHANNELS.map((channel) => ({ channel, available: true })),
    categories: CATEGORIES,
    ...choicesOf(user),
    profilePhone: user.phone || null,
    telegramLinked: telegram.chatOf(user) !== undefined,
    pushDevices: push.phonesOf(user.email).length,
  });

  brand.get("/api/me/notifications", (request) => request.json(documentOf(me(request))));
  brand.put("/api/me/notifications", async (request) => {
    const user = me(request);
    chosen.set(user, choicesIn(await bodyOf(request)));
    return request.json(documentOf(user));
  });

  brand.post("/api/me/notifications/test", (request) => {
    const user = me(request);
    const channels = CHANNELS.map((channel) => {
      // The user's own settings are named before a missing phone or link. Null means that the
      // message goes out.
      const reason = heldBack(user, TEST, channel) ?? unreachable(user, channel) ?? null;
      return { channel, going: reason === null, reason };
    });
    // This covers inapp, push and telegram. The loop below must leave those out, or a telegram
    // chat would get the message twice.
    notifications.send([user], TEST);
    for (const { channel: kind, going } of channels) {
      if (!going || !(kind === "email" || kind === "sms" || kind === "whatsapp")) continue;
      // A phone channel that is going has a number, because unreachable demands one. The fallback
      // only satisfies the type.
      const to = kind === "email" ? user.email : (phoneOf(user) ?? "");
      outbox.send({ kind, to, subject: TEST.subject, text: TEST.text });
    }
    return request.json({ channels });
  });

  const forget = (user: User) => {
    chosen.delete(user);
    telegram.unlink(user);
  };
  return { delivery: { choicesOf, forget } };
}
