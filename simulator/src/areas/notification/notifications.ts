/*
 * Keeps an inbox for each user and passes new notices on to listeners, through which other
 * channels deliver them. A send asks the gate about the inbox, stores the notification if
 * permitted, and then calls the listeners, which ask the gate about their own channel. The gate
 * permits everything until another area sets one, so this area can be built before the user
 * settings exist. The routes work on the caller's own inbox.
 */
import { notFound, type Simulator } from "../../area";
import { pageOf } from "../../paging";
import { entityId } from "../../entities";
import type { People, User } from "../people/people";

/** The text of a notification, and its subject. */
export interface Notice {
  readonly type:
    | "GENERAL"
    | "ALARM"
    | "ALARM_COMMENT"
    | "ALARM_ASSIGNMENT"
    | "DEVICE_ACTIVITY"
    | "ENTITY_ACTION";
  readonly subject: string;
  readonly text: string;
  readonly info?: object;
  /** The category by which people can mute it. By default an alarm or an announcement, depending on its type. */
  readonly category?: string;
}

type Gate = (user: User, notice: Notice, channel: "inapp" | "push" | "telegram") => boolean;

interface Notification extends Notice {
  readonly id: string;
  readonly requestId: string;
  readonly createdTime: number;
  readonly recipientId: string;
  status: "SENT" | "READ";
}

/**
 * The rest is spread last, so that an info in the notice replaces the null. The three ids are
 * taken out beforehand, or their plain texts would overwrite the entity ids.
 */
const notificationJson = ({ id, requestId, recipientId, ...notification }: Notification) => ({
  id: entityId("NOTIFICATION", id),
  requestId: entityId("NOTIFICATION_REQUEST", requestId),
  recipientId: entityId("USER", recipientId),
  additionalConfig: null,
  info: null,
  ...notification,
});

const DAY = 86_400_000;

const ANNOUNCEMENT: Notice = {
  type: "GENERAL",
  subject: "Maintenance is over",
  text: "Everything runs again, and no reading was lost.",
};

/** Everyone's inbox. Other areas send to it. */
export function notificationsArea({ clock, random, http, caller, people }: Simulator & { people: People }) {
  // The outer key is the user's id, the inner one the notification's.
  const inboxes = new Map<string, Map<string, Notification>>();
  // Creates the inbox on first use, so that callers need not handle a missing one.
  const inboxOf = (userId: string) => {
    let inbox = inboxes.get(userId);
    if (!inbox) inboxes.set(userId, (inbox = new Map()));
    return inbox;
  };

  const listeners: ((user: User, notice: Notice) => void)[] = [];

  let reaches: Gate = () => true;

  const send = (recipients: Iterable<User>, notice: Notice, createdTime = clock.now()) => {
    // All recipients of one call share this id, while each gets a notification id of their own.
    const requestId = random.uuid();
    // Those from before the simulator's start were read long ago.
    const status = createdTime < clock.now() - DAY ? "READ" : "SENT";
    for (const user of recipients) {
      const [id, recipientId] = [random.uuid(), user.id];
      // A refusal keeps the notice out of the inbox only. The listeners still hear of it, so
      // muting the inbox does not silence the phone.
      if (reaches(user, notice, "inapp"))
        inboxOf(recipientId).set(id, { id, requestId, createdTime, recipientId, status, ...notice });
      if (status === "SENT") for (const hear of listeners) hear(user, notice);
    }
  };
  // Two days back is past the limit of one day, so this is stored as read and no listener is
  // called.
  send(people.users.values(), ANNOUNCEMENT, clock.now() - 2 * DAY);

  const unread = (userId: string) => [...inboxOf(userId).values()].filter(({ status }) => status === "SENT");

  http.get("/api/notifications", (request) => {
    const { userId } = caller(request);
    const onlyUnread = request.req.query("unreadOnly") === "true";
    const found = onlyUnread ? unread(userId) : [...inboxOf(userId).values()];
    // By default the newest come first.
    const query = { sortProperty: "createdTime", sortOrder: "DESC", ...request.req.query() };
    // The request's own query is spread after the defaults, so its sort order wins.
    return request.json(pageOf(found.map(notificationJson), query, undefined, ["subject", "text"]));
  });

  http.get("/api/notifications/unread/count", (request) =>
    request.json(unread(caller(request).userId).length),
  );

  http.put("/api/notifications/read", (request) => {
    for (const notification of unread(caller(request).userId)) notification.status = "READ";
    return request.body(null);
  });

  http.put("/api/notification/:id/read", (request) => {
    // Looking only in the caller's inbox gives another user's notification the same answer as one
    // that does not exist.
    const notification = inboxOf(caller(request).userId).get(request.req.param("id"));
    if (!notification) throw notFound();
    notification.status = "READ";
    return request.body(null);
  });

  http.delete("/api/notification/:id", (request) => {
    if (!inboxOf(caller(request).userId).delete(request.req.param("id"))) throw notFound();
    return request.body(null);
  });

  const notifications = {
    send,
    /** Whether the user's settings permit a notice on a channel. */
    reaches: ((...asked) => reaches(...asked)) as Gate,
    // Replaces the gate instead of adding to it. The wrapper above reads the variable at each
    // call, so areas that took hold of it earlier follow the new gate too.
    letThrough: (gate: Gate) => void (reaches = gate),
    /** Called for each notification to each user. */
    onSend: (hear: (user: User, notice: Notice) => void) => void listeners.push(hear),
  };
  return { notifications };
}
