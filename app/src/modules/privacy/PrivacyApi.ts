/*
 * Reads and writes consent, requests and the nominee over the privacy endpoints, and turns the
 * JSON replies into typed values. The readers put a default in place of a missing or unknown
 * value, so the pages don't have to check each field. Calls that change consent go through one
 * queue shared by the whole module, while the others start at once.
 */
import { createTurns, isObject, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { fetchPrivacyNotice } from "@/utils/services/brand/privacyNotice";

/**
 * This list gives both the type and the check on incoming values, and RequestForm offers its
 * options in this order.
 */
export const requestKinds = [
  "access",
  "correction",
  "erasure",
  "grievance",
  "nomination",
  "withdrawal",
  "other",
] as const;
const requestStatuses = ["open", "in_progress", "done", "rejected"] as const;

export type RequestKind = (typeof requestKinds)[number];

export interface PrivacyRequest {
  /** The reference that people quote when they ask about the request. */
  readonly id: string;
  readonly kind: RequestKind;
  readonly status: (typeof requestStatuses)[number];
  readonly resolution: string;
  readonly dueAt: number | undefined;
  readonly resolvedAt: number | undefined;
}

export const PrivacyRequest = {
  // The reference arrives as "ref" and becomes the id, or an empty text if it is missing, so ids
  // may repeat. An unknown kind reads as "other" and an unknown status as "open". Missing dates
  // stay undefined.
  fromJson(value: unknown): PrivacyRequest {
    const json = read.object(value);
    return {
      id: read.asText(json["ref"]) ?? "",
      kind: read.oneOf(json["kind"], requestKinds) ?? "other",
      status: read.oneOf(json["status"], requestStatuses) ?? "open",
      resolution: read.asText(json["resolution"]) ?? "",
      dueAt: read.time(read.text(json["dueAt"])),
      resolvedAt: read.time(read.text(json["resolvedAt"])),
    };
  },
};

/** Somebody who may use the privacy rights for the user. */
export type Nominee = Readonly<ReturnType<typeof readNominee>>;

/**
 * The Nominee type is derived from what this returns, so a field added here must also be added to
 * toJson to be saved.
 */
const readNominee = (json: JsonObject) => ({
  name: read.asText(json["name"]) ?? "",
  /** An e-mail address or a phone number. */
  contact: read.asText(json["contact"]) ?? "",
  relationship: read.asText(json["relationship"]) ?? "",
});

export const Nominee = {
  fromJson: readNominee,

  toJson: ({ name, contact, relationship }: Nominee) => ({
    name: name.trim(),
    contact: contact.trim(),
    relationship: relationship.trim(),
  }),
};

const requests = "/api/privacy/requests";
const nominee = "/api/privacy/nominee";

/** People may turn it back before the first answer: the last wish has to arrive last. */
const inTurn = createTurns();

export const PrivacyApi = {
  key: ["privacy"],

  notice: fetchPrivacyNotice,

  // Handed over as a function, not as a started request, so that the post can wait for its turn.
  consent: (backend: KestrinBackend, ai: boolean) =>
    inTurn(() => backend.post("/api/privacy/consent", { ai, source: "app" })),

  requests: async (backend: KestrinBackend) =>
    read.objectsIn(await backend.get(requests), "requests").map((json) => PrivacyRequest.fromJson(json)),

  request: async (backend: KestrinBackend, kind: RequestKind, details: string) =>
    PrivacyRequest.fromJson(read.object(await backend.post(requests, { kind, details }))["request"]),

  // A reply without a nominee object gives undefined, which NomineeForm replaces with blanks.
  async nominee(backend: KestrinBackend) {
    const found = read.object(await backend.get(nominee, "orNone"))["nominee"];
    return isObject(found) ? Nominee.fromJson(found) : undefined;
  },

  saveNominee: (backend: KestrinBackend, named: Nominee) => backend.put(nominee, Nominee.toJson(named)),

  removeNominee: (backend: KestrinBackend) => backend.delete(nominee),
};
