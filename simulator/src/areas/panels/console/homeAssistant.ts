/*
 * Reports a fixed Home Assistant and a bridge that can be switched on and off. No timer is
 * involved: the bridge's phase follows from one start time, compared with the clock at each
 * reading.
 */
import { SECOND } from "../../device/signals";
import type { Methods } from "../envelope";
import type { Panel } from "../panel";

const BRIDGE_START = 3 * SECOND;

/** The Home Assistant that runs on a hub, and the bridge that brings its devices to the platform. */
export function homeAssistant({ housing: { clock } }: Panel): Methods {
  // Undefined means off, and 0 that the bridge has been running all along. Enabling it again keeps
  // the existing time, so a bridge that is starting does not begin its 3 seconds anew.
  let runsFrom: number | undefined = 0;
  const bridge = () => {
    const isRunning = runsFrom !== undefined && clock.now() >= runsFrom;
    const isStarting = runsFrom !== undefined && !isRunning;
    return {
      settings: { enabled: runsFrom !== undefined },
      phase: isRunning ? "running" : isStarting ? "starting" : "off",
      cloud: isRunning,
      gateway: true,
      devices: isRunning ? 14 : 0,
      entities: isRunning ? 63 : 0,
      outbox: { bytes: isStarting ? 5300 : 0 },
    };
  };
  return {
    "ha.status": () => ({
      mode: "managed",
      autoUpdate: true,
      health: { reachable: true, version: "2026.11.3" },
      updates: { core: { to: "2026.12.1" }, os: null },
    }),
    "bridge.status": bridge,
    "bridge.settings"({ enabled }) {
      runsFrom = enabled === true ? (runsFrom ?? clock.now() + BRIDGE_START) : undefined;
      return bridge();
    },
  };
}
