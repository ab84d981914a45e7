/*
 * Gives out a temporary address for a device's page and serves the page there. The first route
 * checks the account, the entitlement and the connection, then stores the device under a random
 * ticket. The second knows only the ticket, so whatever depends on the account must be decided in
 * the first.
 */
import { html } from "hono/html";
import { BrandRefusal, notFound } from "../../../area";
import type { Ground } from "../../../ground";
import type { Device } from "../device";
import { MINUTE } from "../signals";

const TICKET_LASTS = 10 * MINUTE;

/** A device's own web page, from anywhere. A browser has no session, so its address holds a ticket. */
export function remotePage({ brand, http, caller, clock, random, devices, entitlements }: Ground) {
  const tickets = new Map<string, { device: Device; until: number }>();

  brand.post("/api/devices/:id/remote", (request) => {
    const device = devices.get(caller(request), request.req.param("id"));
    entitlements.demand(caller(request), "device.remote");
    if (!device.active) throw new BrandRefusal(409, "device_offline");
    const ticket = random.uuid();
    tickets.set(ticket, { device, until: clock.now() + TICKET_LASTS });
    return request.json({ path: `/remote/${ticket}` });
  });

  // Not behind the account gate, which asks for a session.
  http.get("/brand/remote/:ticket", (request) => {
    // A ticket still works at the exact millisecond in `until`. It refers to the device itself, so
    // a reload shows current values.
    const ticket = tickets.get(request.req.param("ticket"));
    if (!ticket || ticket.until < clock.now()) throw notFound();
    const { record, signals } = ticket.device;
    // `html` escapes the keys and values put into it, but not the finished rows when they are
    // nested in the page.
    const rows = [...signals].map(
      ([key, signal]) =>
        html`<tr>
          <th>${key}</th>
          <td>${String(signal.at(clock.now()))}</td>
        </tr>`,
    );
    return request.html(
      html`<!doctype html>
        <html lang="en">
          <meta name="viewport" content="width=device-width" />
          <title>${record.name}</title>
          <h1>${record.name}</h1>
          <table>
            ${rows}
          </table>
        </html>`,
    );
  });
}
