/*
 * Builds a KioskPin on whatever storage a test passes in, while the account side is one fixed
 * object that needs no server.
 */
import type { Account } from "@kestrin/client";
import type { OvSecureStorage } from "../storage/OvSecureStorage";
import { KioskPin } from "./KioskPin";

/** No password is right, and no mail is sent. */
export const accounts = {
  account: { server: "https://plant.example", userId: "1", sub: "dana@kestrin.example" } as Account,
  isPassword: async () => false,
  sendResetPasswordLink: async () => undefined,
};

export const pinForTests = (storage: OvSecureStorage) => new KioskPin(storage, accounts);
