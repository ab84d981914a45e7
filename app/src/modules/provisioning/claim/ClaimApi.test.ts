/*
 * Checks how `ClaimApi.claim` reads a 409: it looks the device up in the company, and only an
 * exact match of the name turns the refusal into `false`, for not new.
 */
import { expect, test, vi } from "vitest";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { ClaimApi } from "./ClaimApi";

const keys = { deviceName: "KS1-7", deviceSecretKey: "x" };

test.each([
  ["of one's own, whose first answer was lost, counts as claimed", "KS1-7", false],
  ["of somebody else's is refused for good", "KS1-77", "refused"],
])("a device that was claimed before: one %s", async (_, code, outcome) => {
  const refusal = new KestrinBackendException(409, '{"error":"already_claimed"}');
  // `KS1-77` contains the searched `KS1-7` but isn't equal to it, so the 409 is thrown again and
  // counts as final.
  const row = { entityId: { id: "1" }, latest: { ENTITY_FIELD: { name: { ts: 0, value: code } } } };
  const query = vi.fn(async () => ({ data: [row] }));
  const servers = {
    backend: { post: () => Promise.reject(refusal) },
    client: { getEntityQueryService: () => ({ findEntityDataByQuery: query }) },
  } as never;
  const answer = ClaimApi.claim(servers, keys).catch((error) => ClaimApi.isFinal(error) && "refused");
  expect(await answer).toBe(outcome);
});
