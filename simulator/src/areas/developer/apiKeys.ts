/*
 * Issues personal API keys and accepts them on a route for scripts. The plain text of a key leaves
 * only in the reply that creates it; afterwards a key that is sent gets hashed and compared with
 * the stored hashes. The creation policy is read when a key is made, so changing it leaves
 * existing keys working. Revoked keys stay in the list with their time of revocation.
 */
import { createHash } from "node:crypto";
import { type Account, bodyOf, BrandRefusal, notFound } from "../../area";
import { isAdministrator, sees } from "../../entities";
import type { Ground } from "../../ground";
import { toText } from "../../json";
import { isoOf } from "../automation/automation";
import { DAY, HOUR } from "../device/signals";
import { accountOf } from "../people/people";
import { developers, newSecret, readName } from "./developers";

export interface ApiKey {
  readonly id: string;
  readonly name: string;
  /** It acts with this person's rights. */
  readonly owner: Account;
  /**
   * The first ten characters of the plain text, "ksk_" and six hex digits, by which a person can
   * tell keys apart.
   */
  readonly prefix: string;
  readonly hash: string;
  lastUsedAt?: number;
  /**
   * Being set is what ends the key, whatever the time says: the lookup for scripts takes only keys
   * without it.
   */
  revokedAt?: number;
}

const hashOf = (plaintext: string) => createHash("sha256").update(plaintext).digest("hex");

/**
 * Leaves out the hash and the owner.
 */
const keyJson = ({ id, name, prefix, lastUsedAt, revokedAt }: ApiKey) => ({
  id,
  name,
  prefix,
  lastUsedAt: isoOf(lastUsedAt),
  revokedAt: isoOf(revokedAt),
});

/** Each person's own keys, the newest first. Only their hashes are stored. */
export function createApiKeys(world: Ground) {
  const { brand, clock, controls, devices, http, people, random, staff } = world;
  const { reader, writer } = developers(world, "module.apikeys");
  const all: ApiKey[] = [];
  let policy = "";

  const add = (owner: Account, name: string, past: Pick<ApiKey, "lastUsedAt" | "revokedAt"> = {}) => {
    const plaintext = newSecret("ksk");
    const key = {
      id: random.uuid(),
      name,
      owner,
      prefix: plaintext.slice(0, 10),
      hash: hashOf(plaintext),
      ...past,
    };
    // Adding at the front is what keeps the newest first, since `keysOf` filters without sorting.
    all.unshift(key);
    return { key: keyJson(key), plaintext };
  };
  const keysOf = ({ userId }: Account) => all.filter(({ owner }) => owner.userId === userId);

  const demo = accountOf(people.demo.demo);
  add(demo, "Old spreadsheet", { lastUsedAt: clock.now() - 41 * DAY, revokedAt: clock.now() - 30 * DAY });
  add(demo, "Shift board");
  add(demo, "Nightly report", { lastUsedAt: clock.now() - 7 * HOUR });

  brand.get("/api/apikeys", (request) => request.json({ keys: keysOf(reader(request)).map(keyJson) }));

  brand.post("/api/apikeys", async (request) => {
    const account = writer(request);
    const isAdmin = isAdministrator(account) || staff.manages(account);
    // "keys_off" stops administrators as well; "admins_only" lets through administrators and
    // accounts that `staff` manages. The refusal comes before the name is read.
    if (policy === "keys_off" || (policy === "admins_only" && !isAdmin))
      throw new BrandRefusal(403, "key_policy", { why: policy });
    return request.json(add(account, readName((await bodyOf(request)).name)), 201);
  });

  brand.post("/api/apikeys/:id/revoke", (request) => {
    // Searching only the caller's own keys makes another person's key look the same as one that
    // doesn't exist.
    const key = keysOf(writer(request)).find(({ id }) => id === request.req.param("id"));
    if (!key) throw notFound();
    // Revoking again succeeds but keeps the first time.
    key.revokedAt ??= clock.now();
    return request.json({ ok: true });
  });

  // The API for scripts, with `Authorization: Bearer <key>`.
  http.get("/rest/devices", (request) => {
    const hash = hashOf(request.req.header("Authorization")?.replace(/^Bearer /, "") ?? "");
    const key = all.find((one) => one.hash === hash && one.revokedAt === undefined);
    // Suspension is looked up on each request, so it blocks a person's keys without revoking them.
    // A refused request leaves `lastUsedAt` as it was.
    if (!key || people.userOf(key.owner).suspended) throw new BrandRefusal(401, "invalid_key");
    key.lastUsedAt = clock.now();
    const seen = [...devices.all.values()].filter(({ record }) => sees(key.owner, record));
    return request.json({ devices: seen.map(({ record: { id, name } }) => ({ id, name })) });
  });

  // `{policy: "keys_off" | "admins_only"}`: who may create keys. Without it, everybody.
  controls.post("/apikeys", async (request) => {
    policy = toText((await bodyOf(request)).policy);
    return request.json({});
  });

  return { all };
}
