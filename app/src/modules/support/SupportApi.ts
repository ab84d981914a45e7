/*
 * Turns the untyped JSON of the support endpoints into tickets, messages and a partner's branding,
 * and sends new tickets, replies and closings. Replies go through the `read` helpers, and odd or
 * missing fields get a fallback, so that one of them doesn't cost people the whole list. A thread
 * without its ticket fails instead. Nothing is kept here: callers pass in the backend each time.
 */
import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { serverNow } from "@/utils/serverTime";
import type { TicketDraft } from "./ticketDraft";

export interface Ticket {
  readonly id: string;
  readonly subject: string;
  readonly status: "open" | "waiting" | "solved" | "closed";
  readonly lastMessageAt: number;
  readonly staffReplied: boolean;
}

/**
 * An unknown or missing status counts as open, and a missing time as the server's present time.
 * `staffReplied` must be exactly true, so the text "true" gives false.
 */
export const Ticket = {
  fromJson: (json: JsonObject): Ticket => ({
    id: read.asText(json["id"]) ?? "null",
    subject: read.asText(json["subject"]) ?? "",
    status: read.oneOf(json["status"], ["waiting", "solved", "closed"]) ?? "open",
    lastMessageAt: read.time(json["lastMessageAt"]) ?? serverNow(),
    staffReplied: json["staffReplied"] === true,
  }),
};

export type TicketMessage = Readonly<ReturnType<typeof readMessage>>;

const readMessage = (json: JsonObject) => ({
  body: read.asText(json["body"]) ?? "",
  /** Written by support. */
  staff: json["staff"] === true,
  createdAt: read.time(json["createdAt"]) ?? serverNow(),
  authorName: read.trimmed(json["authorName"]),
});

/** The partner who looks after the company. */
export interface PartnerBrand {
  readonly name: string | undefined;
  /** The picture itself as a data URL. An address is never requested. */
  readonly logo: string | undefined;
  /** False for the company's own branding. */
  readonly inherited: boolean;
}

export const PartnerBrand = {
  fromJson(this: void, value: unknown): PartnerBrand | null {
    const json = read.object(value);
    const name = read.trimmed(json["name"]);
    // Takes the whole match: one of these image types, then at least one character after the
    // comma. A web address or an SVG gives undefined. The `s` flag lets the data contain line
    // breaks.
    const logo = read.text(json["logo"])?.match(/^data:image\/(png|jpe?g|gif|webp);base64,.+/s)?.[0];
    // An empty name counts as none, so a brand with neither name nor picture is null.
    return name || logo ? { name, logo, inherited: json["inherited"] === true } : null;
  },
};

/**
 * Loading needs `get` alone, so callers don't have to supply a full backend for it.
 */
type Reader = Pick<KestrinBackend, "get">;

export const SupportApi = {
  /** The query key of the list. That of a thread adds its id. */
  key: ["support", "tickets"],

  brand: async (backend: Reader) =>
    PartnerBrand.fromJson(read.object(await backend.get("/api/company/branding", "orNone"))["effective"]),

  tickets: async (backend: Reader) =>
    read.objectsIn(await backend.get("/api/support/tickets"), "tickets").map(Ticket.fromJson),

  async get(backend: Reader, id: string) {
    const reply = read.objectOrFail(await backend.get(path`/api/support/tickets/${id}`));
    const ticket = Ticket.fromJson(read.objectOrFail(reply["ticket"]));
    return { ticket, messages: read.objectsIn(reply, "messages").map(readMessage) };
  },

  async open(backend: KestrinBackend, { subject, body, category, priority }: TicketDraft) {
    const sent = { subject: subject.trim(), body: body.trim(), category, priority };
    return Ticket.fromJson(
      read.object(read.object(await backend.post("/api/support/tickets", sent))["ticket"]),
    );
  },

  reply: (backend: KestrinBackend, id: string, body: string) =>
    backend.post(path`/api/support/tickets/${id}/messages`, { body }),

  close: (backend: KestrinBackend, id: string) => backend.post(path`/api/support/tickets/${id}/close`),
};
