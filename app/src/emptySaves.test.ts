import type { OrvantaClient } from "@kestrin/client";
import { expect, test } from "vitest";
import { CamerasApi } from "./modules/cameras/CamerasApi";
import { CompanyApi } from "./modules/company/CompanyApi";
import { DashboardApi } from "./modules/dashboard/DashboardApi";
import { DeviceApi } from "./modules/device/DeviceApi";
import { GroupApi } from "./modules/device/directory/groups/GroupApi";
import { SecurityApi } from "./modules/homes/security/SecurityApi";
import { keepCloudBackups } from "./modules/panels/cards/backups";
import { DeliveryApi, type Choices } from "./modules/settings/delivery/DeliveryApi";
import type { KestrinBackend } from "./utils/services/brand/KestrinBackend";
import { PushRegistration } from "./utils/services/notifications/PushRegistration";

const choices: Choices = {
  muted: {},
  quietStart: null,
  quietEnd: null,
  timezone: "UTC",
  phone: "",
  whatsappOptIn: false,
};
const dashboards = [{ id: { id: "d" }, title: "Hall" }];
const client = {
  getAuthUser: () => ({ authority: "TENANT_ADMIN" }),
  get: async () => ({ data: dashboards, hasNext: false }),
  getUserService: () => ({ saveMobileSession: async () => undefined }),
} as unknown as OrvantaClient;

/** It carries out every change with an empty reply, and returns the state when it is asked. */
const backend = {
  ...Object.fromEntries(["post", "put", "patch", "delete"].map((method) => [method, async () => undefined])),
  get: async () => ({
    places: [{ home: { id: "h" }, security: { mode: "night" } }],
    rooms: [{ id: "r", name: "Hall", deviceIds: ["a"] }],
  }),
} as unknown as KestrinBackend;

test.each<[string, () => Promise<unknown>, unknown]>([
  ["notification settings", () => DeliveryApi.save(backend, choices), undefined],
  ["the backups of a panel", () => keepCloudBackups(backend, "p", true), undefined],
  ["a picture", () => CamerasApi.takePicture(backend, "c"), undefined],
  ["tags", () => DeviceApi.setTags(backend, "d", ["a"]), ["a"]],
  ["a reset of two-step sign-in", () => CompanyApi.resetTwoFactor(backend, "u"), true],
  ["an armed home", () => SecurityApi.arm(backend, "h", "night"), expect.objectContaining({ mode: "night" })],
  [
    "a new room",
    () => GroupApi.create(backend, "rooms", { name: "Hall", kind: "switch", deviceIds: ["a"] }),
    "r",
  ],
  ["a new dashboard", () => DashboardApi.create({ backend, client }, "Hall"), "d"],
  [
    "a phone for messages",
    () => new PushRegistration({ client, backend, path: "/phones" }).register("token"),
    { registered: true, serverReady: true },
  ],
])("an empty reply is no failure of %s", async (_, save, expected) => {
  expect(await save()).toEqual(expected);
});
