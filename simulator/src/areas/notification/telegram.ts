import { bodyOf, notFound } from "../../area";
import type { Ground } from "../../ground";
import type { User } from "../people/people";

export interface Chat {
  readonly user: User;
  /** The link was requested with a session that permits actions. */
  readonly mayControl: boolean;
}

/**
 * The chats with the brand's bot. Their messages go to the outbox, for "telegram:<email>".
 *
 * `GET /simulator/telegram/start/<code>`, to which the app's link leads, imitates "Start" in the chat.
 */
export function telegramArea({
  brand,
  caller,
  controls,
  notifications,
  origin,
  outbox,
  people,
  random,
}: Ground) {
  const offered = new Map<string, Chat>();
  const chats = new Map<User, Chat>();

  brand.post("/api/telegram/link", async (request) => {
    const user = people.userOf(caller(request));
    const code = random.uuid();
    offered.set(code, { user, mayControl: Boolean((await bodyOf(request)).ovRefreshToken) });
    return request.json({ deepLink: `${origin()}/simulator/telegram/start/${code}` });
  });

  brand.post("/api/telegram/unlink", (request) => {
    chats.delete(people.userOf(caller(request)));
    return request.json({});
  });

  controls.get("/telegram/start/:code", (request) => {
    const code = request.req.param("code");
    const chat = offered.get(code);
    if (!chat) throw notFound("This link was used already");
    offered.delete(code);
    chats.set(chat.user, chat);
    return request.text("The chat is connected. Go back to the app.");
  });

  notifications.onSend((user, notice) => {
    if (chats.has(user) && notifications.reaches(user, notice, "telegram"))
      outbox.send({
        kind: "telegram",
        to: `telegram:${user.email}`,
        subject: notice.subject,
        text: notice.text,
      });
  });

  return {
    telegram: { chatOf: (user: User) => chats.get(user), unlink: (user: User) => void chats.delete(user) },
  };
}
