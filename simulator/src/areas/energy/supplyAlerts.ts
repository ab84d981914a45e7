/*
 * Keeps the alerts of one supply in memory and serves them to the payer's accounts over three
 * routes. Listing first runs the given check, whose raise callback stores each condition not yet
 * known, and then reads the stored alerts back. The two acknowledging routes run no check and just
 * set a flag on alerts that an earlier listing stored.
 */
import type { Context } from "hono";
import { type Account, notFound } from "../../area";
import type { Ground } from "../../ground";
import { payerOf } from "./settings";

interface Alert {
  readonly id: number;
  readonly type: string;
  readonly message: string;
  readonly createdAt: number;
  acknowledged: boolean;
}

type Raise = (type: string, cause: string, message: string) => void;

/** An alert is raised once for each cause, at the next request, and stays until it is acknowledged. */
export function supplyAlerts(
  { brand, caller, clock }: Ground,
  supply: string,
  check: (account: Account, raise: Raise) => void,
) {
  // Accounts with the same payer share one list, so an acknowledgement by one of them counts for
  // the others too.
  const byPayer = new Map<string, Map<string, Alert>>();
  let lastId = 0;

  const kept = (account: Account) => {
    const alerts = byPayer.get(payerOf(account)) ?? new Map<string, Alert>();
    byPayer.set(payerOf(account), alerts);
    return alerts;
  };
  const newestFirst = (request: Context) => [...kept(caller(request)).values()].reverse();
  const look = (account: Account) =>
    check(account, (type, cause, message) => {
      // Acknowledged alerts stay in the map, so their key keeps the same cause from being raised
      // again.
      const [alerts, key] = [kept(account), `${type} ${cause}`];
      if (!alerts.has(key))
        alerts.set(key, { id: ++lastId, type, message, createdAt: clock.now(), acknowledged: false });
    });

  brand.get(`/api/${supply}/alerts`, (request) => {
    look(caller(request));
    const { unack, limit } = request.req.query();
    const alerts = newestFirst(request).filter(({ acknowledged }) => unack !== "1" || !acknowledged);
    // A missing, non-numeric or zero limit falls back to 50.
    return request.json({ alerts: alerts.slice(0, Number(limit) || 50) });
  });
  brand.post(`/api/${supply}/alerts/ack-all`, (request) => {
    for (const alert of newestFirst(request)) alert.acknowledged = true;
    return request.json({ ok: true });
  });
  brand.post(`/api/${supply}/alerts/:id/ack`, (request) => {
    const alert = newestFirst(request).find(({ id }) => String(id) === request.req.param("id"));
    if (!alert) throw notFound();
    alert.acknowledged = true;
    return request.json({ ok: true });
  });
}
