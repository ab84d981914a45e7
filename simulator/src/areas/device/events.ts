import type { Actor } from "../people/people";
import type { Params } from "./board/part";
import type { Device } from "./device";
import type { Value } from "./signals";

/** A remote call as it reached a device. */
export interface Received {
  readonly method: string;
  readonly params: Params;
  readonly at: number;
  /** Through the platform, or straight over the local network. */
  readonly road: "platform" | "local";
}

/** A remote call and how it ended, also one that never arrived. */
export interface Command extends Received {
  readonly device: Device;
  readonly by?: Actor;
  /** Absent when the device did as it was told. */
  readonly failure?: string;
}

/** Attributes that the platform hands down to a device. */
export interface Shared {
  readonly device: Device;
  readonly values: Params;
  readonly by?: Actor;
}

export interface Connection {
  readonly device: Device;
  readonly online: boolean;
  readonly at: number;
}

export interface Reading {
  readonly device: Device;
  readonly key: string;
  readonly value: Value;
  readonly at: number;
}
