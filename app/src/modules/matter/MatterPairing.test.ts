/*
 * Tests `readPairing` with a client that gives a fixed reply, and `formatCode` with sample codes.
 */
import type { OrvantaClient } from "@kestrin/client";
import { expect, test } from "vitest";
import { formatCode, readPairing } from "./MatterPairing";

const answering = (reply: unknown) =>
  ({
    getDeviceService: () => ({ handleTwoWayDeviceRPCRequest: async () => reply }),
  }) as unknown as OrvantaClient;

test("mistyped fields take their defaults", async () => {
  const reply = {
    status: "success",
    fabric: "matter",
    homekit_status: "2",
    homekit_active_pin: 7,
    matter_qr: {},
  };
  // The status was the text "2". Taken as a number it would give "commissioned".
  expect(await readPairing(answering(reply), "d")).toEqual({
    isMatter: true,
    state: "stopped",
    code: "",
    qr: "",
  });
});

// Without `status: "success"` a reply is refused, even if other fields are present.
test.each([[{ fabric: "matter" }], [{ status: "error" }], ["ok"]])("%j is no answer", (reply) =>
  expect(readPairing(answering(reply), "d")).rejects.toThrow("refused"),
);

// The last code has only eight digits, so it keeps its own grouping.
test.each([
  ["34970112332", "3497-011-2332"],
  ["349 701 123 32", "3497-011-2332"],
  ["482-19-375", "482-19-375"],
])("%s shows as %s", (code, shown) => expect(formatCode(code)).toBe(shown));
