import type { RadioAccess } from "@/platform/radios/radio";
import type { WifiNetwork } from "../protocol/wifiScan";
import type { JoinResult } from "./NewDevice";

/** What keeps the phone from getting the device's list of networks. */
export type Obstacle =
  | Exclude<RadioAccess, "granted">
  | "outOfReach"
  | "noSession"
  | "notEncrypted"
  | "noNetworks";

/** The steps that run by themselves once a network is chosen, in their order. */
export type Stage = "wifi" | "confirmation" | "claim";

export type Failure = Exclude<JoinResult, "connected"> | "notClaimed";

/** The current state of a set-up. */
export type Step =
  | { readonly at: "pin"; readonly wasWrong: boolean }
  | { readonly at: "join" }
  | { readonly at: "connecting" }
  | { readonly at: "stuck"; readonly obstacle: Obstacle }
  | { readonly at: "networks"; readonly networks: readonly WifiNetwork[] }
  | {
      readonly at: "sending";
      readonly network: WifiNetwork;
      readonly stage: Stage;
      readonly failure?: Failure;
      readonly error?: unknown;
    }
  | {
      readonly at: "done";
      readonly network: WifiNetwork;
      readonly isClaimed: boolean;
      readonly added?: string;
    };

export type StepAt<At extends Step["at"]> = Extract<Step, { at: At }>;
