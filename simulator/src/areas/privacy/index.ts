/*
 * Lets users file requests about their data and name a nominee, and lets the simulator's controls
 * answer those requests. Filing checks the input, adds an open request to a list in memory and
 * emails the due date; an answer later changes that same request, so the user's next look shows
 * it. Requests and nominees are both tied to the user object, not to an id. The returned members
 * give other areas access to the same data.
 */
import { bodyOf, BrandRefusal, notFound } from "../../area";
import type { Ground } from "../../ground";
import type { User } from "../people/people";

const DAY = 86_400_000;
const KINDS = ["access", "correction", "erasure", "grievance", "nomination", "withdrawal", "other"];
const NEED_DETAILS = new Set(["correction", "grievance", "other"]);
const OPEN_OF_A_KIND = 3;

export interface PrivacyRequest {
  readonly ref: string;
  readonly kind: string;
  readonly details: string;
  readonly dueAt: string;
  status: "open" | "done" | "rejected";
  resolution?: string;
  resolvedAt?: string;
}

export interface Nominee {
  readonly name: string;
  readonly contact: string;
  readonly relationship: string;
}

/**
 * Anything but a string becomes empty, so the handlers need no type checks of their own.
 */
const textOf = (value: unknown) => (typeof value === "string" ? value.trim() : "");

/**
 * Requests about personal data, and nominees. The gate handles the notice and the consent.
 *
 * `POST /simulator/privacy/<ref>` `{resolution, rejected}` answers a request.
 */
export function privacyArea({ brand, caller, clock, controls, outbox, people }: Ground) {
  const filed: { user: User; request: PrivacyRequest }[] = [];
  const nominees = new Map<User, Nominee>();

  // Compares users by identity, so it needs `people.userOf` to give the same object for an account
  // each time. The newest request comes first, because `file` adds at the front.
  const requestsOf = (user: User) =>
    filed.filter((entry) => entry.user === user).map(({ request }) => request);

  function file(user: User, kind: string, details: string, at = clock.now()) {
    const dueAt = new Date(at + 30 * DAY).toISOString();
    // The number comes from the length of the list: the first is PR-1041, the next PR-1042. It
    // stays unique as long as entries are never taken out.
    const request: PrivacyRequest = {
      ref: `PR-${1041 + filed.length}`,
      kind,
      details,
      dueAt,
      status: "open",
    };
    filed.unshift({ user, request });
    return request;
  }

  function answer(ref: string, resolution: string, { rejected = false, at = clock.now() } = {}) {
    const found = filed.find(({ request }) => request.ref === ref);
    if (!found) throw notFound();
    const resolvedAt = new Date(at).toISOString();
    // Changes the filed object in place, which is why its status isn't readonly.
    return Object.assign(found.request, { status: rejected ? "rejected" : "done", resolution, resolvedAt });
  }

  // A finished example for the demo user: filed 70 days ago, due 40 days ago and answered 66 days
  // ago, so well in time.
  const old = file(people.demo.demo, "access", "", clock.now() - 70 * DAY);
  answer(old.ref, "We sent a copy of your data to your email address.", { at: clock.now() - 66 * DAY });

  brand.get("/api/privacy/requests", (request) =>
    request.json({ requests: requestsOf(people.userOf(caller(request))) }),
  );
  brand.post("/api/privacy/requests", async (request) => {
    const user = people.userOf(caller(request));
    const body = await bodyOf(request);
    const [kind, details] = [textOf(body.kind), textOf(body.details)];
    if (!KINDS.includes(kind)) throw new BrandRefusal(400, "request_kind");
    if (NEED_DETAILS.has(kind) && details.length < 10) throw new BrandRefusal(400, "request_details");
    const open = requestsOf(user).filter((other) => other.kind === kind && other.status === "open");
    // Counts per user and kind: three open access requests block a fourth, but not one for
    // erasure. An answer of either sort makes room again.
    if (open.length >= OPEN_OF_A_KIND) throw new BrandRefusal(409, "requests_open");
    const made = file(user, kind, details);
    const text = `We will answer by ${made.dueAt.slice(0, 10)}.`;
    outbox.send({ kind: "email", to: user.email, subject: `Your privacy request ${made.ref}`, text });
    return request.json({ request: made }, 201);
  });

  brand.get("/api/privacy/nominee", (request) =>
    request.json({ nominee: nominees.get(people.userOf(caller(request))) ?? null }),
  );
  brand.put("/api/privacy/nominee", async (request) => {
    const { name, contact, relationship } = await bodyOf(request);
    const nominee = { name: textOf(name), contact: textOf(contact), relationship: textOf(relationship) };
    if (nominee.name.length < 2) throw new BrandRefusal(400, "nominee_name");
    // Either the rough shape of an email address, or at least seven digits, spaces, brackets and
    // hyphens after an optional plus.
    if (!/^(\S+@\S+\.\S+|\+?[\d ()-]{7,})$/.test(nominee.contact))
      throw new BrandRefusal(400, "nominee_contact");
    if (nominee.relationship.length > 60) throw new BrandRefusal(400, "nominee_relationship");
    // Comes after all the checks, so a refused change leaves the former nominee in place.
    nominees.set(people.userOf(caller(request)), nominee);
    return request.json({ nominee });
  });
  brand.delete("/api/privacy/nominee", (request) =>
    request.json({ ok: nominees.delete(people.userOf(caller(request))) }),
  );

  controls.post("/privacy/:ref", async (request) => {
    const { resolution, rejected } = await bodyOf(request);
    // Just the boolean true rejects; a missing value or the text "true" counts as done.
    return request.json(
      answer(request.req.param("ref"), textOf(resolution), { rejected: rejected === true }),
    );
  });

  return { privacy: { requestsOf, nominees, answer } };
}
