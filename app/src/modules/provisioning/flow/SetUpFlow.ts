import { createStore, type StoreApi } from "zustand/vanilla";
import type { CommunicationEvents } from "@/utils/services/communication/CommunicationService";
import { ClaimApi } from "../claim/ClaimApi";
import { claimPatiently } from "../claim/claimPatiently";
import { NotEncrypted, WrongPin } from "../protocol/Security1";
import type { WifiNetwork } from "../protocol/wifiScan";
import { canBeClaimed, type SetUpOutcome, type SetUpRequest } from "../SetUpRequest";
import { type Limits, NewDevice, OutOfReach, usualLimits } from "./NewDevice";
import type { Connector } from "./connectors";
import type { Stage, Step } from "./Step";

export type DeviceProvisioningStatus = CommunicationEvents["deviceProvisioningStatusChanged"]["status"];

interface Needs {
  readonly request: SetUpRequest;
  readonly connector: Connector;
  /** Resolves to whether the device is new to the company. */
  readonly claim: () => Promise<boolean>;
  /** Stores whether the device still has to be claimed, in case the app ends. */
  readonly noteClaim: (isOpen: boolean) => Promise<unknown>;
  readonly report: (status: DeviceProvisioningStatus) => void;
  readonly limits?: Limits;
}

const stepAfter = (error: unknown): Step => {
  if (error instanceof WrongPin) return { at: "pin", wasWrong: true };
  if (error instanceof OutOfReach) return { at: "stuck", obstacle: "outOfReach" };
  return { at: "stuck", obstacle: error instanceof NotEncrypted ? "notEncrypted" : "noSession" };
};

/**
 * One set-up, from the PIN to the claim. Each action runs until people have to do something. The connection is kept
 * only during requests and while the networks are shown, because on the device's hotspot the app has no internet.
 */
export class SetUpFlow {
  readonly step: StoreApi<Step>;
  outcome: SetUpOutcome = "left";
  readonly #needs: Needs;
  readonly #limits: Limits;
  readonly #device: NewDevice;
  #networks: readonly WifiNetwork[] = [];
  #running: AbortController | undefined;
  #isLeft = false;

  constructor(needs: Needs) {
    this.#needs = needs;
    this.#limits = needs.limits ?? usualLimits;
    this.#device = new NewDevice(needs.connector, needs.request.pop, this.#limits);
    const { transport, isNearby } = needs.request;
    this.step = createStore<Step>(() =>
      transport === "softap" && !isNearby ? { at: "join" } : this.#afterJoin(),
    );
  }

  /** Called when the page is shown. */
  start() {
    this.#isLeft = false;
    if (this.step.getState().at === "connecting") void this.connect();
  }

  /** Called when the page is left: cancels whatever runs, and disconnects. */
  stop() {
    this.#isLeft = true;
    this.#running?.abort();
    this.#running = undefined;
    void this.#device.release();
  }

  /** Called when people say that the phone has joined the device's hotspot. */
  async ready() {
    this.#show(this.#afterJoin());
    if (this.#device.pop) await this.connect();
  }

  enterPin(pin: string) {
    this.#device.pop = pin;
    return this.connect();
  }

  connect() {
    return this.#run(async (signal) => {
      this.#show({ at: "connecting" });
      const access = await this.#needs.connector.access();
      if (access !== "granted") return { at: "stuck", obstacle: access };
      const networks = (this.#networks = await this.#device.scan(signal));
      return networks.length > 0 ? { at: "networks", networks } : { at: "stuck", obstacle: "noNetworks" };
    });
  }

  chooseAgain() {
    if (!this.#running) this.#show({ at: "networks", networks: this.#networks });
  }

  /** The password is sent, but never stored. */
  send(network: WifiNetwork, password: string) {
    const { report, request } = this.#needs;
    return this.#run(async (signal) => {
      this.#show({ at: "sending", network, stage: "wifi" });
      report("wifi");
      // Before the password is sent: once the device has it, its hotspot is gone, and the set-up can't start over.
      await this.#noteClaim(true);
      signal.throwIfAborted();
      await this.#device.send(network, password, signal);

      this.#show({ at: "sending", network, stage: "confirmation" });
      report("confirmation");
      const result = await this.#device.waitUntilJoined(signal);
      if (result !== "connected") {
        if (result !== "noAnswer") await this.#noteClaim(false);
        else if (canBeClaimed(request)) {
          await this.#device.release();
          // A phone that slept or lost the hotspot has missed the answer. But a device that is new to the company must
          // be online.
          const claimed = await this.#claim(network, signal, "confirmation");
          if (claimed.at === "done") return claimed;
        }
        return { at: "sending", network, stage: "confirmation", failure: result };
      }

      this.outcome = "onWifi";
      report("success");
      await this.#device.release();
      return canBeClaimed(request) ? this.#claim(network, signal) : { at: "done", network, isClaimed: false };
    });
  }

  /** Claimed by a label that people scanned. Without a `network`, the device was on the Wi-Fi already. */
  claimedByHand(network?: WifiNetwork) {
    this.outcome = "claimed";
    if (!network) return;
    // The claim code known before belonged to another device.
    void this.#noteClaim(false);
    this.#show({ at: "done", network, isClaimed: true });
  }

  claimAgain(network: WifiNetwork) {
    return this.#run((signal) => this.#claim(network, signal));
  }

  async #claim(network: WifiNetwork, signal: AbortSignal, stage: Stage = "claim"): Promise<Step> {
    this.#show({ at: "sending", network, stage });
    let isNew: boolean;
    try {
      isNew = await claimPatiently(this.#needs.claim, this.#limits, signal);
    } catch (error) {
      signal.throwIfAborted();
      if (ClaimApi.isFinal(error)) await this.#noteClaim(false);
      return { at: "sending", network, stage: "claim", failure: "notClaimed", error };
    }
    await this.#noteClaim(false);
    // The company already owned it, so the claim doesn't prove that it is online.
    if (!isNew && stage === "confirmation") return { at: "sending", network, stage, failure: "noAnswer" };
    this.outcome = "claimed";
    const { label, deviceName } = this.#needs.request;
    return { at: "done", network, isClaimed: true, added: label || deviceName };
  }

  /** If it can't be stored, the set-up continues all the same. */
  async #noteClaim(isOpen: boolean) {
    const { request, noteClaim } = this.#needs;
    if (canBeClaimed(request)) await noteClaim(isOpen).catch(console.error);
  }

  async #run(work: (signal: AbortSignal) => Promise<Step>) {
    if (this.#running || this.#isLeft) return;
    const { signal } = (this.#running = new AbortController());
    const next = await work(signal).catch(stepAfter);
    if (next.at !== "networks" && !signal.aborted) await this.#device.release();
    if (signal.aborted) return;
    this.#running = undefined;
    if (next.at !== "networks") this.#needs.report(next.at === "done" ? "done" : "fail");
    this.#show(next);
  }

  #afterJoin(): Step {
    return this.#device.pop ? { at: "connecting" } : { at: "pin", wasWrong: false };
  }

  #show(step: Step) {
    this.step.setState(step, true);
  }
}
