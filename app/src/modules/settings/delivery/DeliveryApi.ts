import { phoneTimeZone } from "@/platform/timeZone";
import * as read from "@/utils/read";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

/** What people can choose, sent with one save. */
export interface Choices {
  /** The channels that are turned off, by category. */
  readonly muted: Readonly<Record<string, readonly string[]>>;
  /** "HH:MM". The quiet hours are on if both ends are set. */
  readonly quietStart: string | null;
  readonly quietEnd: string | null;
  /** The time zone of the quiet hours. */
  readonly timezone: string;
  readonly phone: string;
  readonly whatsappOptIn: boolean;
}

export interface Choosing {
  choices: Choices;
  change: (members: Partial<Choices>) => void;
}

export interface Category {
  readonly id: string;
  readonly label: string;
  /** The channels that can't be turned off. */
  readonly locked: readonly string[];
}

export interface Delivery {
  /** The available channels. */
  readonly channels: readonly string[];
  readonly categories: readonly Category[];
  readonly choices: Choices;
  /** Used while `choices.phone` is empty. */
  readonly profilePhone: string | undefined;
  readonly telegramLinked: boolean;
  readonly pushDevices: number;
}

export interface TestResult {
  readonly channel: string;
  readonly going: boolean;
  /** Why it isn't sent, in the backend's English. */
  readonly reason: string | undefined;
}

export const ownZone = () => phoneTimeZone() ?? "Asia/Kolkata";

const readDelivery = (reply: unknown): Delivery => {
  const json = read.objectOrFail(reply);
  const muted = Object.entries(read.object(json["muted"]))
    .map(([category, channels]) => [category, read.asTexts(channels) ?? []] as const)
    .filter(([, channels]) => channels.length > 0);
  return {
    channels: read.records(read.listIn(json, "channels"), (one) =>
      one["available"] === true ? read.asText(one["channel"]) : undefined,
    ),
    categories: read.records(read.listIn(json, "categories"), (one) => {
      const id = read.asText(one["id"]);
      return id
        ? { id, label: read.text(one["label"]) ?? id, locked: read.asTexts(one["locked"]) ?? [] }
        : undefined;
    }),
    choices: {
      muted: Object.fromEntries(muted),
      quietStart: read.text(json["quietStart"]) ?? null,
      quietEnd: read.text(json["quietEnd"]) ?? null,
      timezone: read.text(json["timezone"]) ?? ownZone(),
      phone: read.asText(json["phone"]) ?? "",
      whatsappOptIn: json["whatsappOptIn"] === true,
    },
    profilePhone: read.asText(json["profilePhone"]),
    telegramLinked: json["telegramLinked"] === true,
    pushDevices: read.whole(json["pushDevices"]) ?? 0,
  };
};

const settings = "/api/me/notifications";

export const DeliveryApi = {
  load: async (backend: KestrinBackend) => readDelivery(await backend.get(settings)),

  save(backend: KestrinBackend, choices: Choices) {
    const { muted, quietStart, quietEnd, timezone, phone, whatsappOptIn } = choices;
    const body = { muted, quietStart, quietEnd, timezone, phone: phone.trim() || null, whatsappOptIn };
    return backend.put(settings, body);
  },

  test: async (backend: KestrinBackend): Promise<TestResult[]> =>
    read.objectsIn(await backend.post(`${settings}/test`, {}), "channels").map((one) => ({
      channel: read.asText(one["channel"]) ?? "",
      going: one["going"] === true,
      reason: read.text(one["reason"]),
    })),

  /** The address of the chat. With `ovRefreshToken` the chat may also control devices in the user's name. */
  linkTelegram: async (backend: KestrinBackend, body: { ovRefreshToken?: string }) =>
    read.text(read.object(await backend.post("/api/telegram/link", body))["deepLink"]),

  unlinkTelegram: (backend: KestrinBackend) => backend.post("/api/telegram/unlink"),
};
