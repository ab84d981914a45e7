import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import * as read from "@/utils/read";
import * as strictly from "@/utils/readStrictly";

export type Role = "MEMBER" | "GUEST";

export interface Member {
  readonly id: string;
  readonly email: string;
  readonly role: Role;
  /** "PENDING" until the code is used, then "ACTIVE". */
  readonly status: string | undefined;
  readonly inviteCode: string | undefined;
  /** The day on which a guest's access ends. */
  readonly lastDay: string | undefined;
}

type AnyHome = Readonly<ReturnType<typeof readAnyHome>>;

/** A home that the user owns. */
export interface Home extends AnyHome {
  /** Undefined if the stored list can't be read. Saving another one would overwrite it. */
  readonly deviceIds: readonly string[] | undefined;
  readonly members: readonly Member[];
}

export interface SharedDevice {
  readonly id: string;
  readonly name: string;
  /** Only for how its outputs are addressed. */
  readonly capabilities: DeviceCapabilities;
}

/** A home that somebody else shares with the user. */
export interface SharedHome extends AnyHome {
  readonly role: Role;
  readonly lastDay: string | undefined;
  /** The user's own membership, needed to leave. */
  readonly memberId: string | undefined;
  readonly devices: readonly SharedDevice[];
}

export interface OutputChannel {
  readonly idx: number;
  readonly on: boolean;
}

const written = (value: unknown) => read.asText(value) ?? "";
const readRole = (value: unknown): Role => (value === "GUEST" ? "GUEST" : "MEMBER");
const readDay = (value: unknown) => strictly.text(value)?.split("T")[0];

const readAnyHome = ({ id, name, icon }: JsonObject) => ({
  id: written(id),
  name: written(name),
  /** An emoji. */
  icon: strictly.text(icon),
});

export const readHome = (json: JsonObject): Home => ({
  ...readAnyHome(json),
  deviceIds: read.asTexts(json["deviceIds"]),
  members: strictly.objects(json["members"]).map(({ id, email, role, status, inviteCode, expiresAt }) => ({
    id: written(id),
    email: written(email),
    role: readRole(role),
    status: read.text(status),
    inviteCode: read.asText(inviteCode),
    lastDay: readDay(expiresAt),
  })),
});

export const sharedIoMap = (ioMap: unknown): DeviceCapabilities => {
  const { outRpc, outBase } = read.object(ioMap);
  const usual = DeviceCapabilities.standard.io_map;
  return {
    io_map: {
      ...usual,
      out_rpc: read.text(outRpc) ?? usual.out_rpc,
      out_base: read.whole(outBase) ?? usual.out_base,
    },
  };
};

export const readSharedHome = (json: JsonObject): SharedHome => ({
  ...readAnyHome(json),
  role: readRole(json["role"]),
  lastDay: readDay(json["expiresAt"]),
  memberId: strictly.text(json["memberId"]),
  devices: strictly.objects(json["devices"]).map(({ id, name, ioMap }) => ({
    id: written(id),
    name: written(name).trim() ? written(name) : S.aeDevice,
    capabilities: sharedIoMap(ioMap),
  })),
});

export const outputChannels = (state: JsonObject): OutputChannel[] =>
  Object.entries(state)
    .filter(([key]) => /^do\d+$/.test(key))
    .map(([key, value]) => ({
      idx: Number(key.slice(2)),
      on: value === 1 || value === "1" || value === true,
    }))
    .toSorted((a, b) => a.idx - b.idx);
