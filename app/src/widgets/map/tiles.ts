import { isPage } from "@kestrin/client";
import { settings } from "@/config/settings";
import { serverFetch } from "@/platform/net/http";
import { keepNewest } from "@/utils/keepNewest";

/** About four screens: a map that comes back into view is there at once. */
const mostKept = 160;
const kept = new Map<string, ArrayBuffer>();

/** The picture of the tile "z/x/y". */
export async function loadTile(tile: string, signal: AbortSignal): Promise<ArrayBuffer> {
  const picture = kept.get(tile) ?? (await fetchTile(tile, signal));
  keepNewest(kept, tile, picture, mostKept);
  return picture.slice(0);
}

async function fetchTile(tile: string, signal: AbortSignal) {
  const [z = "", x = "", y = ""] = tile.split("/");
  const reply = await serverFetch(
    settings.mapTilesUrl.replace("{z}", z).replace("{x}", x).replace("{y}", y),
    {
      signal,
      // Public tile servers refuse requests without a user agent.
      headers: { accept: "image/png,image/*", "x-user-agent": settings.mapUserAgent },
    },
  );
  // The library checks the status: it doesn't request a tile again that doesn't exist.
  if (!reply.ok || isPage(reply))
    throw Object.assign(new Error(`Map tile ${tile}: ${reply.status}`), { status: reply.status });
  return reply.arrayBuffer();
}
