/*
 * Lets users open, read, continue and close their own support tickets, and lets the simulator's
 * controls answer as support. The handlers change tickets through the store from `createTickets`,
 * whose `write` also sets the status. An answer from support sends an email to the author as well.
 */
import type { Context } from "hono";
import { badRequest, bodyOf, BrandRefusal, notFound } from "../../area";
import type { Ground } from "../../ground";
import { createTickets, ticketJson } from "./tickets";

const CATEGORIES = ["question", "problem", "device", "billing", "feature"];
const PRIORITIES = ["low", "normal", "urgent"];

/**
 * The length counts after trimming, and the trimmed text is what goes on: with `fewest` 4, " abc "
 * has 3 characters and is refused.
 */
function textOf(value: unknown, fewest: number) {
  if (typeof value === "string" && value.trim().length >= fewest) return value.trim();
  throw badRequest(`A text needs at least ${fewest} characters`);
}

function oneOf(value: unknown, known: readonly string[]) {
  if (typeof value === "string" && known.includes(value)) return value;
  throw badRequest(`One of ${known.join(", ")} is needed`);
}

/**
 * Support tickets, and the partner who supports the demo company.
 *
 * `POST /simulator/tickets/<id>` `{body, solved}` answers a ticket as support.
 */
export function supportArea(world: Ground) {
  const { brand, caller, controls, outbox, people, staff } = world;
  const tickets = createTickets(world);

  const me = (request: Context) => people.userOf(caller(request));
  const asked = (request: Context) => {
    const ticket = tickets.all.get(request.req.param("id") ?? "");
    // A missing ticket gives undefined here, which differs from the user too, so an unknown id and
    // another user's ticket both end as not found.
    if (ticket?.author !== me(request)) throw notFound();
    return ticket;
  };

  function answer(id: string, body: string, { solved = false } = {}) {
    const ticket = tickets.all.get(id);
    if (!ticket) throw notFound();
    tickets.write(ticket, body, { staff: true });
    // This has to follow `write`, which has just set the status to `waiting`.
    if (solved) ticket.status = "solved";
    outbox.send({ kind: "email", to: ticket.author.email, subject: `Re: ${ticket.subject}`, text: body });
    return ticketJson(ticket);
  }

  brand.get("/api/company/branding", (request) => {
    const isLookedAfter = staff.belongs(me(request));
    return request.json({ effective: isLookedAfter ? { name: "Neelam Controls", inherited: true } : null });
  });

  brand.get("/api/support/tickets", (request) =>
    request.json({ tickets: tickets.of(me(request)).map(ticketJson) }),
  );
  brand.post("/api/support/tickets", async (request) => {
    const { subject, body, category, priority } = await bodyOf(request);
    // The checks run while the arguments are built, before `open` is entered, so a refused request
    // uses up no ticket number.
    const ticket = tickets.open(me(request), {
      subject: textOf(subject, 4),
      body: textOf(body, 10),
      category: oneOf(category, CATEGORIES),
      priority: oneOf(priority, PRIORITIES),
    });
    return request.json({ ticket: ticketJson(ticket) }, 201);
  });
  brand.get("/api/support/tickets/:id", (request) => {
    const ticket = asked(request);
    return request.json({ ticket: ticketJson(ticket), messages: ticket.messages });
  });
  brand.post("/api/support/tickets/:id/messages", async (request) => {
    const ticket = asked(request);
    // `write` sets the status to `open`, so without this check a message would reopen a closed
    // ticket. A solved one does reopen that way.
    if (ticket.status === "closed") throw new BrandRefusal(409, "ticket_closed");
    tickets.write(ticket, textOf((await bodyOf(request)).body, 1));
    return request.json({ ticket: ticketJson(ticket) }, 201);
  });
  brand.post("/api/support/tickets/:id/close", (request) => {
    const ticket = asked(request);
    ticket.status = "closed";
    return request.json({ ticket: ticketJson(ticket) });
  });

  controls.post("/tickets/:id", async (request) => {
    const { body, solved } = await bodyOf(request);
    // Nothing but a JSON `true` marks the ticket as solved; the text "true" doesn't.
    return request.json(answer(request.req.param("id"), textOf(body, 1), { solved: solved === true }));
  });

  return { tickets: { ...tickets, answer } };
}
