import { isNew } from "./handledOnce";
import { isPhone } from "./phone";

export interface NoticeAction {
  readonly id: string;
  readonly label: string;
}

/** A notification that the app itself shows. */
export interface Notice {
  /** A new one with the same id replaces it. */
  readonly id: number;
  readonly title: string;
  readonly text: string;
  readonly channel: string;
  readonly data?: Readonly<Record<string, unknown>>;
  readonly actions?: readonly NoticeAction[];
  /** Stays until the app removes it. */
  readonly ongoing?: boolean;
}

export type ShownNotice = Pick<Notice, "id" | "title" | "text">;

/** People set sound and importance of each channel in the phone's settings. */
export interface NoticeChannel {
  readonly id: string;
  readonly name: string;
  readonly description?: string;
  readonly importance: "low" | "default" | "high";
}

export interface NoticeTap {
  readonly notice: Pick<Notice, "id" | "title" | "text" | "data"> & { readonly shownAt?: number | undefined };
  /** The button that was pressed; none when it was the notification itself. */
  readonly action?: string;
}

export interface Notices {
  show(notice: Notice): Promise<void>;
  cancel(...ids: number[]): Promise<void>;
  /** The app's notifications that are still visible, also those from while it was closed. */
  shown(): Promise<readonly ShownNotice[]>;
  /** Removes all notifications of the app. */
  clear(): Promise<void>;
  createChannels(channels: readonly NoticeChannel[]): Promise<void>;
  onTap(listener: (tap: NoticeTap) => void): Promise<void>;
}

const accent = "#415fe0";
const importances = { low: 2, default: 3, high: 4 } as const;
const plugin = () => import("@capacitor/local-notifications");

const phoneNotices: Notices = {
  async show({ id, title, text, channel, data = {}, actions = [], ongoing = false }) {
    const { LocalNotifications } = await plugin();
    // The phone stores a file for each of these names for ever, but only reads it when it creates the notification. So
    // a few names are reused.
    const actionTypeId = actions.length > 0 && `buttons ${id % 10}`;
    if (actionTypeId) {
      const buttons = actions.map((action) => ({ id: action.id, title: action.label }));
      await LocalNotifications.registerActionTypes({ types: [{ id: actionTypeId, actions: buttons }] });
    }
    await LocalNotifications.schedule({
      notifications: [
        {
          id,
          title,
          body: text,
          largeBody: text,
          channelId: channel,
          iconColor: accent,
          extra: { data, shownAt: Date.now() },
          ongoing,
          autoCancel: !ongoing,
          // Otherwise the phone opens its page of alarms, for people to allow exact ones.
          isExactNotification: false,
          ...(actionTypeId ? { actionTypeId } : {}),
        },
      ],
    });
  },

  async cancel(...ids) {
    const { LocalNotifications } = await plugin();
    // Its "cancel" is for those that are yet to come.
    await LocalNotifications.removeDeliveredNotificationsById({ ids });
  },

  async shown() {
    const { LocalNotifications } = await plugin();
    const { notifications } = await LocalNotifications.getDeliveredNotifications();
    return notifications.map(({ id, title, body }) => ({ id, title, text: body }));
  },

  async clear() {
    const { LocalNotifications } = await plugin();
    await LocalNotifications.removeAllDeliveredNotifications();
  },

  async createChannels(channels) {
    const { LocalNotifications } = await plugin();
    for (const { importance, ...channel } of channels)
      await LocalNotifications.createChannel({
        ...channel,
        importance: importances[importance],
        // Off by default, and the phone ignores later changes to a channel.
        vibration: importance !== "low",
      });
  },

  async onTap(listener) {
    const { LocalNotifications } = await plugin();
    await LocalNotifications.addListener("localNotificationActionPerformed", ({ actionId, notification }) => {
      const { id, title, body: text, extra } = notification;
      const { data = {}, shownAt } = (extra ?? {}) as { data?: Record<string, unknown>; shownAt?: number };
      // A notification disappears at the first tap, so a second one is a repetition.
      if (!isNew(`notice ${id} ${shownAt}`)) return;
      const notice = { id, title, text, data, shownAt };
      listener(actionId === "tap" ? { notice } : { notice, action: actionId });
    });
  },
};

/** A browser shows them while the app is open, without buttons, once people have allowed it. */
const browserNotices = (): Notices => {
  const shown = new Map<number, Notification>();
  let tapped: (tap: NoticeTap) => void = () => undefined;
  const cancel = async (...ids: number[]) => {
    for (const id of ids) {
      shown.get(id)?.close();
      shown.delete(id);
    }
  };
  return {
    async show(notice) {
      if (typeof Notification === "undefined") return;
      // Asked without a touch before it, browsers refuse for good.
      if (Notification.permission === "default" && navigator.userActivation.isActive)
        await Notification.requestPermission();
      if (Notification.permission !== "granted") return;
      const { id, title, text, ongoing = false } = notice;
      const notification = new Notification(title, {
        body: text,
        tag: String(id),
        requireInteraction: ongoing,
      });
      notification.addEventListener("click", () => {
        window.focus();
        notification.close();
        tapped({ notice });
      });
      shown.set(id, notification);
    },
    cancel,
    shown: async () => [...shown].map(([id, { title, body }]) => ({ id, title, text: body })),
    clear: () => cancel(...shown.keys()),
    createChannels: async () => undefined,
    onTap: async (listener) => void (tapped = listener),
  };
};

export const notices: Notices = isPhone ? phoneNotices : browserNotices();
