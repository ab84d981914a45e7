/*
 * Feeds hand-made server replies to the support readers and checks what becomes of wrong types,
 * missing objects and unsuitable logos.
 */
import { expect, test } from "vitest";
import { answering } from "@/utils/testing/answering";
import { PartnerBrand, SupportApi } from "./SupportApi";

test("an odd entry or name spoils neither the list nor a thread", async () => {
  // The numeric id comes out as the text "7", and without a status the ticket counts as open.
  const ticket = { id: 7, subject: "Pump", createdByName: 3 };
  expect(await SupportApi.tickets(answering({ tickets: [ticket, 3, "x"] }).backend)).toMatchObject([
    { id: "7", status: "open", staffReplied: false },
  ]);
  const thread = await SupportApi.get(
    answering({ ticket, messages: [{ body: "Hello", authorName: 3 }] }).backend,
    "7",
  );
  expect(thread.messages).toMatchObject([{ body: "Hello", authorName: undefined }]);
  // Odd list entries are dropped, but a thread without its ticket has to fail.
  await expect(SupportApi.get(answering({ messages: [] }).backend, "7")).rejects.toThrow("no object");
});

test("a partner needs a name or a picture, and an address is no picture", () => {
  const logo = "data:image/png;base64,AAAA";
  expect(PartnerBrand.fromJson({ logo, inherited: true })).toEqual({
    name: undefined,
    logo,
    inherited: true,
  });
  expect(PartnerBrand.fromJson({ name: "", logo: "https://example.org/seen.png" })).toBeNull();
});
