/*
 * Keeps the linked voice assistants of each email address in memory, with routes to list and
 * remove them. Both routes and the returned function go through linksOf, so they see and change
 * the same objects.
 */
import { type Account, notFound } from "../../area";
import type { Ground } from "../../ground";
import { DAY } from "../device/signals";
import { ACCOUNTS } from "../people/demoAccounts";
import { switchable, titleOf } from "./switchable";

export interface Links {
  /** When each assistant was linked. */
  readonly since: Map<string, number>;
  /**
   * A count of links without a known assistant or date; they are removed all at once.
   */
  unrecorded: number;
}

const OFFERED = { google: true, alexa: true, smartthings: false };

/** Links are created in the assistants' own apps; here they are listed and removed. Returns the links of an address. */
export function linkRoutes(world: Ground) {
  const { brand, caller, clock } = world;
  const all = new Map<string, Links>([
    [ACCOUNTS.demo.email, { since: new Map([["google", clock.now() - 40 * DAY]]), unrecorded: 1 }],
  ]);
  // Stores the empty entry that it makes for a new address, or later changes to it would be lost.
  const linksOf = ({ email }: Pick<Account, "email">) => {
    const links = all.get(email) ?? { since: new Map<string, number>(), unrecorded: 0 };
    all.set(email, links);
    return links;
  };

  brand.get("/api/voice", (request) => {
    const account = caller(request);
    const { since, unrecorded } = linksOf(account);
    const assistants = Object.entries(OFFERED).map(([id, available]) => {
      const at = since.get(id);
      return {
        id,
        available,
        linked: at !== undefined,
        since: at === undefined ? null : new Date(at).toISOString(),
      };
    });
    // Devices are listed only while some link exists, recorded or not.
    const devices = (since.size + unrecorded > 0 ? switchable(world, account) : []).map((device) => ({
      id: device.record.id,
      name: titleOf(device),
      online: device.active,
    }));
    return request.json({ assistants, unrecorded, devices });
  });

  brand.delete("/api/voice/:id", (request) => {
    const links = linksOf(caller(request));
    const id = request.req.param("id");
    // Clearing the unrecorded links succeeds even at 0, whereas an assistant that is not linked is
    // answered with notFound.
    if (id === "unrecorded") links.unrecorded = 0;
    else if (!links.since.delete(id)) throw notFound();
    return request.json({ ok: true });
  });

  return linksOf;
}
