import { vi } from "vitest";
import { showWith } from "@/core/context/testing";
import type { ChannelName } from "@/utils/services/brand/channelNames";
import type { AppWidget } from "../design/AppWidget";
import { AppZone } from "../design/AppZone";
import { AppLive } from "../live/AppLive";
import { TileBox } from "./TileBox";

interface Situation {
  /** What the company says of every device's channels; "unknown" when that can't be loaded. */
  names?: readonly ChannelName[] | "unknown";
  /** False for somebody who may not send commands. */
  control?: boolean;
  /** Of each tile's box. */
  size?: { width: number; height: number };
}

/** Tiles as the page shows them. `live.put` feeds them, `call` hears their commands, `history` answers their
 * reads of the past. There is one zone, "z1". */
export const showTiles = (
  widgets: readonly AppWidget[],
  { names = [], control = true, size = { width: 200, height: 128 } }: Situation = {},
) => {
  const call = vi.fn<(deviceId: string, body: unknown) => Promise<unknown>>(async () => ({
    status: "success",
  }));
  const history = vi.fn<(...asked: unknown[]) => Promise<{ ts: number; value: unknown }[]>>(async () => []);
  const client = {
    getDeviceService: () => ({ handleTwoWayDeviceRPCRequest: call }),
    getAttributeService: () => ({ getTimeseries: history }),
  };
  const live = new AppLive({ client, values: {} } as never);
  const load = async (ids: string[]) => {
    if (names === "unknown") throw new Error("No connection");
    return new Map(ids.map((id) => [id, names]));
  };
  const services = {
    client,
    channelNames: { load },
    cloudStatus: { reportFailure: vi.fn() },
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
  return { live, call, history, nav, redraw: (shown: readonly AppWidget[]) => draw(view(shown)) };
};
