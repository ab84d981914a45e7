import { createHash } from "node:crypto";
import { badRequest, bodyOf } from "../../../area";
import type { Ground } from "../../../ground";

/** The code that approves a waiting sign-in at a device: 8 digits that are only valid for this device and request. */
export const approvalCode = (accessToken: string, request: string) => {
  const digest = createHash("sha256").update(`${accessToken}:${request}`).digest();
  return String(digest.readUInt32BE() % 100_000_000).padStart(8, "0");
};

/** Approves a sign-in at a device's own page for people with access to the device. */
export function deviceSignIn({ brand, caller, devices }: Ground) {
  brand.post("/api/device-signin/code", async (request) => {
    const account = caller(request);
    const { deviceId, request: waiting } = await bodyOf(request);
    if (typeof waiting !== "string" || !waiting) throw badRequest("The waiting sign-in is missing");
    const { accessToken } = devices.get(account, String(deviceId)).record;
    return request.json({ code: approvalCode(accessToken, waiting) });
  });
}
