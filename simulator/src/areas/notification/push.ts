/*
 * Turns notices into messages for the registered phones and records them in memory. Once the gate
 * permits the channel, a listener makes one message for each of the user's phones. The message of
 * an alarm carries a button id that leads to a stored action, which runs when the same user posts
 * that id back.
 */
import { badRequest, bodyOf, notFound, type Account } from "../../area";
import type { Ground } from "../../ground";
import type { Alarms } from "../alarm/alarms";

/** A message as a phone receives it, with only texts as values. */
export interface PushMessage {
  readonly token: string;
  readonly title: string;
  readonly text: string;
  readonly data: Readonly<Record<string, string>>;
}

const KEPT = 200;

/** The phones of each account, the messages to them and what the buttons of those do. Nothing leaves this machine. */
export function pushArea({
  brand,
  caller,
  random,
  people,
  notifications,
  alarms,
}: Ground & { alarms: Alarms }) {
  // From push token to user id. A token belongs to one account at a time: registering it again
  // hands it to the latest caller.
  const phones = new Map<string, string>();
  const actions = new Map<string, { userId: string; run: (account: Account) => boolean }>();
  const delivered: PushMessage[] = [];

  brand.post("/api/push/phones", async (request) => {
    const { token } = await bodyOf(request);
    if (typeof token !== "string" || !token) throw badRequest("The phone's push token is missing");
    phones.set(token, caller(request).userId);
    return request.json({ serverReady: true });
  });

  brand.delete("/api/push/phones", async (request) => {
    const { token } = await bodyOf(request);
    // For anyone but the token's owner this does nothing, and the answer is the same.
    if (phones.get(String(token)) === caller(request).userId) phones.delete(String(token));
    return request.json({});
  });

  // A message only contains the id of a button: its action, and the user's permission for it, are decided here.
  brand.post("/api/push/actions/:id", (request) => {
    const account = caller(request);
    const action = actions.get(request.req.param("id"));
    // An unknown id gives undefined here, so it ends in the same answer as another user's button.
    if (action?.userId !== account.userId) throw notFound();
    return request.json({ done: action.run(account) });
  });

  const offer = (userId: string, run: (account: Account) => boolean) => {
    const id = random.uuid();
    actions.set(id, { userId, run });
    return id;
  };

  notifications.onSend((user, notice) => {
    if (!notifications.reaches(user, notice, "push")) return;
    const { subject, text, info = {} } = notice;
    const { type, alarmId, alarmSeverity } = info as Record<string, string | undefined>;
    for (const [token, userId] of phones) {
      if (userId !== user.id) continue;
      // Called once per phone, so each has a button id of its own. The alarm is acknowledged in
      // the name of the account that presses it, and the result tells whether it now has an
      // acknowledgement time.
      const acknowledge = (id: string) =>
        offer(userId, (account) => alarms.acknowledge(account, id).ackTs !== null);
      const data: Record<string, string> = alarmId
        ? {
            alarmId,
            severity: alarmSeverity ?? "",
            actions: JSON.stringify([{ id: acknowledge(alarmId), label: "Acknowledge" }]),
          }
        : { ...(type === "security" && { type }) };
      delivered.push({ token, title: subject, text, data });
      // The limit counts the messages of all phones together, and the oldest goes first.
      if (delivered.length > KEPT) delivered.shift();
    }
  });

  const push = {
    /** The newest last. */
    to: (token: string) => delivered.filter((message) => message.token === token),
    phonesOf: (email: string) => {
      const user = people.byEmail(email);
      // An unknown email gives an empty list, because no phone has undefined as its user id.
      return [...phones].filter(([, userId]) => userId === user?.id).map(([token]) => token);
    },
  };
  return { push };
}
