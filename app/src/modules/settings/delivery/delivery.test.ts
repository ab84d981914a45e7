import { expect, test, vi } from "vitest";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { DeliveryApi } from "./DeliveryApi";
import { ndPhoneOk, resultLine, timeOf } from "./deliveryWording";

const answering = (reply: unknown) => {
  const put = vi.fn(async (_path: string, _body: object) => reply);
  return { put, backend: { get: async () => reply, put } as unknown as KestrinBackend };
};

test("only available channels are offered, and a save sends neither empty lists nor a blank phone", async () => {
  const { backend, put } = answering({
    channels: [
      { channel: "email", available: true },
      { channel: "sms", available: "true" },
      { channel: "push" },
    ],
    muted: { alarm: ["sms"], report: null },
    quietStart: "22:00",
    phone: " ",
  });
  const { channels, choices } = await DeliveryApi.load(backend);
  expect(channels).toEqual(["email"]);
  await DeliveryApi.save(backend, choices);
  expect(put).toHaveBeenCalledWith("/api/me/notifications", {
    muted: { alarm: ["sms"] },
    quietStart: "22:00",
    quietEnd: null,
    timezone: expect.any(String),
    phone: null,
    whatsappOptIn: false,
  });
});

test("an empty reply doesn't pass for settings", async () => {
  await expect(DeliveryApi.load(answering(undefined).backend)).rejects.toThrow("no settings");
});

test.each([
  ["  ", true],
  ["+91 (98765) 432-10", true],
  ["123456789", false],
  ["123456789012345", true],
  ["1234567890123456", false],
])("the phone number %j is right: %s", (text, isRight) => expect(ndPhoneOk(text)).toBe(isRight));

test("stored times are padded, and odd ones left out", () => {
  expect(["7:5", "22:00:00", "24:00", "7"].map(timeOf)).toEqual(["07:05", "22:00", undefined, undefined]);
});

test("an unknown channel and an unknown reason still make a line", () => {
  expect(resultLine({ channel: "pager", going: false, reason: "constructor" })).toBe("pager: not sent");
});
