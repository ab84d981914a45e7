import { notFound } from "../../area";
import type { Ground } from "../../ground";
import { toyModel } from "./toyModel";

const PHRASES = new Map([
  ["vosk-model-small-en-in-0.4.zip", "turn on the boiler pump"],
  ["vosk-model-small-en-us-0.15.zip", "turn on the boiler pump"],
  ["vosk-model-small-hi-0.22.zip", "boiler pump चालू करो"],
]);

/** Serves a made-up model under the name of each published one. */
export function modelSite({ http }: Ground) {
  const site = {
    downloads: [] as string[],
    /** While set, only the start of an archive arrives. */
    broken: false,
  };
  http.get("/vosk/models/:file", (request) => {
    const file = request.req.param("file");
    const phrase = PHRASES.get(file);
    if (phrase === undefined) throw notFound();
    site.downloads.push(file);
    const archive = toyModel(phrase.split(" ")).subarray(0, site.broken ? 200 : undefined);
    return request.body(new Uint8Array(archive), 200, { "content-type": "application/zip" });
  });
  return site;
}
