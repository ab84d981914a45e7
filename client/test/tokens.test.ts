/*
 * Checks how tokens are judged by their end and how their claims become a user, with tokens put
 * together here.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { claimsOf, isTokenValid, readAuthUser } from "../src/index";

const base64 = (value: unknown) => Buffer.from(JSON.stringify(value)).toString("base64url");
/**
 * The signature is just a word: these functions read a token without verifying it.
 */
const token = (claims: unknown) => `${base64({ alg: "HS512" })}.${base64(claims)}.signature`;

beforeEach(() => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

test.each<[string, string | undefined, boolean]>([
  ["in its last second", token({ exp: 1000 }), true],
  ["a second too late", token({ exp: 999 }), false],
  ["without an end", token({ sub: "a" }), false],
  ["of two parts", "a.b", false],
  ["of other things than JSON", "a.b.c", false],
  ["that isn't there", undefined, false],
])("a token %s", (_, source, isValid) => {
  // 1,000,999 ms lie within second 1000. An `exp` of 1000 therefore still holds, and 999 doesn't.
  expect(isTokenValid(source, 1_000_999)).toBe(isValid);
});

test("the user that a token speaks for", () => {
  // The "ö" takes two bytes, so it only survives if the claims are decoded as UTF-8.
  const claims = { sub: "jörg@x.example", scopes: ["tenant_admin"], tenantId: "t", iss: "orvanta", exp: 1 };
  expect(readAuthUser(claimsOf(token(claims)))).toMatchObject({
    sub: "jörg@x.example",
    authority: "TENANT_ADMIN",
    additionalData: { iss: "orvanta", exp: 1 },
  });
  expect(readAuthUser({ ...claims, scopes: [] }).authority).toBe("ANONYMOUS");
  // Each entry spoils one claim and leaves the others as they were.
  for (const broken of [{ scopes: ["GUEST"] }, { tenantId: undefined }, { enabled: "yes" }])
    expect(() => readAuthUser({ ...claims, ...broken })).toThrow("expected");
});
