import { bodyOf, BrandRefusal, type Account } from "../../area";
import type { Ground } from "../../ground";
import type { automationArea } from "../automation";
import { automationJson } from "../automation/automation";
import type { deliveryArea } from "../notification/delivery";
import { userJson } from "../people/people";
import type { privacyArea } from "../privacy";
import type { scenesArea } from "../scenes";
import { sceneJson } from "../scenes/scenes";
import type { supportArea } from "../support";
import { ticketJson } from "../support/tickets";

type World = Ground &
  ReturnType<typeof automationArea> &
  ReturnType<typeof deliveryArea> &
  ReturnType<typeof scenesArea> &
  ReturnType<typeof privacyArea> &
  ReturnType<typeof supportArea>;

/** A kind of data that belongs to an account: it is part of its export, and deleted with it. */
interface Holding {
  readonly list: (account: Account) => unknown;
  readonly erase?: (account: Account) => void;
}

/** The export and the deletion of an account's data. Its sign-in and its devices stay. */
export function profileArea(world: World) {
  const { automations, brand, caller, clock, delivery, people, privacy, scenes, tickets, userSettings } =
    world;
  const holdings = new Map<string, Holding>();

  /** Also for later features: `name` is the member in the export. */
  function holds<T>(
    name: string,
    of: (account: Account) => T[],
    json: (one: T) => unknown,
    remove: (one: T, by: Account) => unknown,
  ) {
    holdings.set(name, {
      list: (account) => of(account).map(json),
      erase: (account) => of(account).forEach((one) => remove(one, account)),
    });
  }

  holdings.set("user", { list: (account) => userJson(people.userOf(account)) });
  holdings.set("settings", { list: ({ userId }) => userSettings.of(userId) });
  // They are the proof that a request was answered, so they stay.
  holdings.set("privacyRequests", { list: (account) => privacy.requestsOf(people.userOf(account)) });
  holdings.set("nominee", {
    list: (account) => privacy.nominees.get(people.userOf(account)) ?? null,
    erase: (account) => void privacy.nominees.delete(people.userOf(account)),
  });
  holdings.set("notifications", {
    list: (account) => delivery.choicesOf(people.userOf(account)),
    erase: (account) => delivery.forget(people.userOf(account)),
  });
  // What colleagues have created is still needed on the site.
  holds(
    "automations",
    (account) => automations.of(account).filter(({ author }) => author.userId === account.userId),
    automationJson,
    (automation, by) => automations.remove(automation, by),
  );
  holds(
    "scenes",
    ({ userId }) => [...scenes.all().values()].filter(({ authorId }) => authorId === userId),
    sceneJson,
    ({ id }) => scenes.all().delete(id),
  );
  holds(
    "tickets",
    (account) => tickets.of(people.userOf(account)),
    (ticket) => ({ ...ticketJson(ticket), messages: ticket.messages }),
    ({ id }) => tickets.all.delete(id),
  );

  brand.get("/api/account/export", (request) => {
    const account = caller(request);
    const data = Object.fromEntries([...holdings].map(([name, { list }]) => [name, list(account)]));
    return request.json({ exportedAt: new Date(clock.now()).toISOString(), ...data });
  });

  brand.delete("/api/account", async (request) => {
    const account = caller(request);
    if ((await bodyOf(request)).confirm !== "DELETE") throw new BrandRefusal(400, "confirm_required");
    for (const { erase } of holdings.values()) erase?.(account);
    return request.json({ deleted: true });
  });

  return { accountData: { holds } };
}
