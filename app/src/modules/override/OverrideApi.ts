/*
 * Translates between the draft of an override, the device command it stands for and the backend's
 * list of overrides. A draft starts from newOverride, commandsOf turns it into a command and its
 * counterpart, and apply posts them together, so that the backend holds what it needs to revert
 * later. What comes back is read field by field, with defaults for what is absent. Nothing is
 * cached here; overridesKey is what the views share to reload the list.
 */
import type { JsonObject } from "@kestrin/client";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { setCall } from "@/modules/device/setCommand";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

export type Override = Readonly<ReturnType<typeof readOverride>>;

export const overrideKinds = ["output", "flag", "dac", "siren"] as const;
export type OverrideKind = (typeof overrideKinds)[number];

export interface OverrideDraft {
  readonly device: DeviceLite;
  readonly label: string;
  readonly kind: OverrideKind;
  /** From 1. */
  readonly index: number;
  readonly on: boolean;
  /** In percent. */
  readonly level: number;
  readonly durationMin: number;
  readonly autoRevert: boolean;
}

export const newOverride = (device: DeviceLite): OverrideDraft => ({
  device,
  label: "",
  kind: "output",
  index: 1,
  on: true,
  level: 50,
  durationMin: 30,
  autoRevert: true,
});

/** "release" switches the device back; "cancel" leaves it as it is. */
export type Ending = "release" | "cancel";

/**
 * A missing status counts as active, so such an entry stays in the list. The parameters may arrive
 * as JSON text and still end up as an object. An empty revertMethod counts as a revert too,
 * because just null and undefined fail that check.
 */
const readOverride = (json: JsonObject, id: string) => ({
  id,
  deviceId: read.text(json["deviceId"]),
  deviceName: read.text(json["deviceName"]),
  label: read.text(json["label"]),
  method: read.text(json["method"]) ?? "",
  params: read.object(read.json(json["params"])),
  status: read.text(json["status"]) ?? "active",
  expiresAt: read.time(json["expiresAt"]),
  hasRevert: json["revertMethod"] != null,
  revertParams: read.json(json["revertParams"]),
});

/** The command, and the one that takes it back. */
export const commandsOf = ({ kind, index, on, level }: OverrideDraft, capabilities: DeviceCapabilities) => {
  // The draft counts from 1, and the capabilities turn that into the device's own number: output 3
  // is sent as index 2 if the device starts at 0.
  const call = (value: number | boolean) => setCall(kind, index, value, capabilities);
  // A dac goes by level and ignores the switch: level 50 is sent as 50 and taken back with 0.
  if (kind === "dac") return [call(level), call(0)] as const;
  // Reverting never starts a siren.
  return [call(on), call(kind !== "siren" && !on)] as const;
};

export const overridesKey = ["overrides"] as const;

export const OverrideApi = {
  async active(backend: KestrinBackend) {
    const overrides = read.identifiedIn(await backend.get("/api/overrides"), "overrides", readOverride);
    return overrides.filter(({ status }) => status === "active");
  },

  async apply(backend: KestrinBackend, draft: OverrideDraft, capabilities = DeviceCapabilities.standard) {
    const [command, revert] = commandsOf(draft, capabilities);
    // Spreading false adds nothing, so without autoRevert the body has no revert fields at all.
    const override = {
      deviceId: draft.device.id,
      deviceName: draft.device.name,
      label: read.trimmed(draft.label),
      ...command,
      durationMin: draft.durationMin,
      ...(draft.autoRevert && { revertMethod: revert.method, revertParams: revert.params }),
    };
    await backend.post("/api/overrides", override, "free");
  },

  /** Resolves to whether the device stays as it is. Another ending may have come first, and that one counts. */
  async end(backend: KestrinBackend, id: string, ending: Ending) {
    const { status } = read.object(
      await backend.post(path`/api/overrides/${id}/${ending}`, undefined, "free"),
    );
    // Without a status, the ending that was asked for is taken to have happened.
    return status === undefined ? ending === "cancel" : status === "cancelled";
  },
};
