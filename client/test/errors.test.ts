/*
 * Checks how a server's reply, or any thrown value, turns into the client's error. The reply's
 * head and its body text are handed over separately, so each case pairs a status with a raw body
 * and no server is needed.
 */
import { expect, test } from "vitest";
import { errorOfReply, toOrvantaError } from "../src/error/OrvantaError";

const reply = (status: number, statusText: string, headers = {}) =>
  new Response(null, { status, statusText, headers });

// The body's own status fills status, and its numeric code becomes a name: 11 gives
// jwtTokenExpired, while the unknown 99 gives general.
test.each([
  [
    401,
    '{"status": 401, "message": "Token has expired", "errorCode": 11}',
    { message: "Token has expired", status: 401, errorCode: "jwtTokenExpired" },
  ],
  [
    404,
    '{"status": 404, "error": "Not Found", "path": "/api/x"}',
    { message: "Path '/api/x': Not Found", status: 404, errorCode: "itemNotFound" },
  ],
  [500, '{"error": "Broken", "errorCode": 99}', { message: "Broken", errorCode: "general" }],
  [409, '{"message": "Too late", "errorCode": 35}', { message: "Too late", errorCode: "versionConflict" }],
  [500, "{}", { message: "Unknown error", status: undefined, errorCode: undefined }],
  [502, " ", { message: "502: Bad Gateway", status: 502, errorCode: "general" }],
  [403, "<html>", { message: "403: Bad Gateway", replyStatus: undefined, errorCode: "general" }],
  [403, '{"message": {}}', { status: undefined, replyStatus: undefined, errorCode: "general" }],
])("a reply of %i with the body %s", (status, body, expected) => {
  // The case is spread last so that it can override replyStatus: the HTML row demands undefined
  // where the default would demand 403.
  expect(errorOfReply(reply(status, "Bad Gateway"), body)).toMatchObject({
    replyStatus: status,
    ...expected,
  });
});

test("a status line without words", () => {
  expect(errorOfReply(reply(503, ""), "").message).toBe("503: Unknown");
});

// The header counts seconds and the result milliseconds, so 30 becomes 30000; text that is no
// number gives undefined.
test.each([
  ["30", 30_000],
  ["soon", undefined],
])("a reply that wants to be left alone for %s", (wish, wait) => {
  expect(errorOfReply(reply(429, "", { "Retry-After": wish }), "").retryAfter).toBe(wait);
});

test("any failure becomes the one kind of error, and an error stays itself", () => {
  const error = toOrvantaError(new RangeError("Too far"));
  expect(error).toMatchObject({ message: "Too far", errorCode: "general", cause: expect.any(RangeError) });
  expect(toOrvantaError(error)).toBe(error);
});
