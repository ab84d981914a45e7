/*
 * Keeps the support tickets in memory and starts with two past ones for the demo user. `open`
 * creates a ticket and hands its first text to `write`, which appends the message and moves the
 * status. Times come from the world's clock unless the caller gives one, as the past tickets do.
 */
import type { Ground } from "../../ground";
import type { User } from "../people/people";

const HOUR = 3_600_000;

interface TicketMessage {
  readonly body: string;
  readonly staff: boolean;
  readonly authorName: string | null;
  readonly createdAt: string;
}

export interface Ticket {
  readonly id: string;
  readonly author: User;
  readonly subject: string;
  readonly category: string;
  readonly priority: string;
  readonly messages: TicketMessage[];
  status: "open" | "waiting" | "solved" | "closed";
}

type Question = Pick<Ticket, "subject" | "category" | "priority"> & { body: string };

/**
 * The author and the messages stay out of the spread, and a few values derived from them take
 * their place.
 */
export const ticketJson = ({ author, messages, ...ticket }: Ticket) => ({
  ...ticket,
  createdByName: author.firstName ?? author.email,
  lastMessageAt: messages.at(-1)?.createdAt ?? "",
  staffReplied: messages.at(-1)?.staff ?? false,
});

export function createTickets({ clock, people }: Ground) {
  const all = new Map<string, Ticket>();
  let count = 0;

  /** The status shows which side has to answer next. */
  function write(ticket: Ticket, body: string, { staff = false, at = clock.now() } = {}) {
    const authorName = staff ? "Meera from support" : null;
    ticket.messages.push({ body, staff, authorName, createdAt: new Date(at).toISOString() });
    ticket.status = staff ? "waiting" : "open";
  }

  function open(author: User, { body, ...question }: Question, at = clock.now()) {
    // The past tickets take T-2301 and T-2302 while the store is created, so the first one opened
    // afterwards is T-2303.
    const ticket: Ticket = { ...question, id: `T-${2301 + count++}`, author, messages: [], status: "open" };
    write(ticket, body, { at });
    all.set(ticket.id, ticket);
    return ticket;
  }

  function addPast(hoursAgo: number, category: string, subject: string, body: string, answer: string) {
    const at = clock.now() - hoursAgo * HOUR;
    const ticket = open(people.demo.demo, { subject, body, category, priority: "normal" }, at);
    // With `hoursAgo` 20, the question is 20 hours old and the answer 18.
    write(ticket, answer, { staff: true, at: at + 2 * HOUR });
    return ticket;
  }

  // The answer leaves the ticket `waiting`, so the solved state has to be set afterwards.
  addPast(
    290,
    "billing",
    "Tax number on our invoices",
    "Could you put our tax number on the invoices from now on?",
    "Done. The last invoice was sent again with the number on it.",
  ).status = "solved";
  addPast(
    20,
    "device",
    "Chill room sensor drops out at night",
    "It goes offline for some minutes at about two every night, and comes back by itself.",
    "We see the gaps too. Does your router restart at that hour? If it does, a fixed address for the sensor will shorten them.",
  );

  // The list for a user can compare times as text, because ISO times in UTC sort in order of time.
  // Authors are matched by identity.
  return {
    all,
    open,
    write,
    /** The one with the newest message first. */
    of: (user: User) =>
      [...all.values()]
        .filter(({ author }) => author === user)
        .toSorted((a, b) => ticketJson(b).lastMessageAt.localeCompare(ticketJson(a).lastMessageAt)),
  };
}
