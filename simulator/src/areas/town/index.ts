import { notFound, type Simulator } from "../../area";

const MOST_KEPT = 600;
const kept = new Map<string, Uint8Array<ArrayBuffer>>();

/** Map tiles of an invented harbour town. Its streets are in ./network. */
export function townArea({ http }: Simulator) {
  http.get("/tiles/:z/:x/:file", async (request) => {
    const { path } = request.req;
    const [zoom = -1, column = 0, row = 0] =
      /\/(\d+)\/(\d+)\/(\d+)\.png$/.exec(path)?.slice(1).map(Number) ?? [];
    if (zoom < 0 || zoom > 19 || Math.max(column, row) >= 2 ** zoom) throw notFound("There is no such tile");
    // Most runs never show a map, and shouldn't wait for the painter to start.
    const { tilePng } = await import("./tilePng");
    const picture = kept.get(path) ?? tilePng(zoom, column, row);
    kept.set(path, picture);
    if (kept.size > MOST_KEPT) kept.delete(kept.keys().next().value!);
    return request.body(picture, 200, { "content-type": "image/png", "cache-control": "max-age=86400" });
  });
  return {};
}
