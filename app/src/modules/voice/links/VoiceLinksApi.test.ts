/*
 * Checks how `VoiceLinksApi.load` treats odd replies: small oddities turn into defaults, while a
 * missing list or count makes the whole load fail.
 */
import { expect, it } from "vitest";
import { VoiceLinksApi } from "./VoiceLinksApi";

const load = (reply: unknown) => VoiceLinksApi.load({ get: async () => reply });

it("keeps the assistants that it knows, with defaults for what is odd", async () => {
  const assistants = [
    { id: "other", linked: true },
    { id: "alexa", linked: true, available: 1, since: "soon" },
  ];
  // The flags must be exactly true, so `available: 1` reads as false, while the number 7 becomes
  // the text "7".
  expect(await load({ assistants, devices: [{ id: 7 }] })).toEqual({
    assistants: [{ id: "alexa", linked: true, available: false, since: undefined }],
    unrecorded: 0,
    devices: [{ id: "7", name: "", online: false }],
  });
});

it.each([{ assistants: {} }, { devices: "none" }, { unrecorded: "2" }])("takes %j for a failure", (reply) =>
  expect(load({ assistants: [], devices: [], ...reply })).rejects.toThrow("The reply holds no"),
);
