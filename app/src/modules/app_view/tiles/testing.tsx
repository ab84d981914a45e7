import { OrvantaError, type AlarmQueryV2 } from "@kestrin/client";
import { vi } from "vitest";
import { showWith } from "@/core/context/testing";
import type { ChannelName } from "@/utils/services/brand/channelNames";
import type { AppWidget } from "../design/AppWidget";
import { AppZone } from "../design/AppZone";
import { AppLive } from "../live/AppLive";
import { fedValues } from "../testing";
import { TileBox } from "./TileBox";

/** The failure of a call that didn't arrive, or whose answer was lost. */
export const lost = new OrvantaError("Unable to connect", { errorCode: "general" });

interface Situation {
  /** The company's names for every device's channels; "unknown" when they can't be loaded. */
  names?: readonly ChannelName[] | "unknown";
  /** False for somebody who may not send commands. */
  control?: boolean;
  /** How the server answers a request for alarms. */
  alarms?: (query: AlarmQueryV2) => unknown;
  /** Of each tile's box. */
  size?: { width: number; height: number };
}

/** Tiles as the page shows them. `live.put` feeds them, `call` hears their commands, `history` answers their
 * reads of the past. There is one zone, "z1". */
export const showTiles = (
  widgets: readonly AppWidget[],
  { names = [], control = true, alarms, size = { width: 200, height: 128 } }: Situation = {},
) => {
  const call = vi.fn<(deviceId: string, body: unknown) => Promise<unknown>>(async () => ({
    status: "success",
  }));
  const history = vi.fn<(...asked: unknown[]) => Promise<{ ts: number; value: unknown }[]>>(async () => []);
  const client = {
    stay: new AbortController().signal,
    getAuthUser: () => undefined,
    getDeviceService: () => ({ handleTwoWayDeviceRPCRequest: call }),
    getAttributeService: () => ({ getTimeseries: history, getLatestTimeseries: async () => [] }),
    getAlarmService: () => ({ getAllAlarmsV2: async (query: AlarmQueryV2) => alarms?.(query) }),
  };
  const { values, put } = fedValues();
  const live = Object.assign(new AppLive({ client, values } as never), { put });
  live.follow(widgets);
  const load = async (ids: string[]) => {
    // Time enough for another tap.
    await new Promise((over) => setTimeout(over, 100));
    if (names === "unknown") throw new Error("No connection");
    return new Map(ids.map((id) => [id, names]));
  };
  const services = {
    client,
    live: values,
    channelNames: { load },
    cloudStatus: { isPlatformThere: true, reportFailure: vi.fn(), socketSilentSince: () => undefined },
    review: { controlSucceeded: vi.fn() },
  };
  const zoneOf = (id: string) => (id === "z1" ? AppZone.fromJson({ id }) : undefined);
  const nav = {
    dashboardId: "one",
    viewAs: undefined,
    live,
    zoneOf,
    open: vi.fn(),
    go: vi.fn(),
    pick: vi.fn(),
  };

  const view = (shown: readonly AppWidget[]) =>
    shown.map((widget) => <TileBox key={widget.id} {...{ widget, live, nav, control }} style={size} />);
  const draw = showWith(services, view(widgets));
  const redraw = (shown: readonly AppWidget[]) => {
    live.follow(shown);
    draw(view(shown));
  };
  return { live, call, history, nav, redraw };
};
