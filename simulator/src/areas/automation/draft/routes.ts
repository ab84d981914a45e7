/*
 * Serves the endpoint that drafts an automation from a sentence. The reader is given only the
 * devices that the account can see, so others are neither found nor named in a question.
 */
import { badRequest, bodyOf } from "../../../area";
import { sees } from "../../../entities";
import { toText } from "../../../json";
import type { World } from "../automation";
import { draftOf } from "./grammar";
import { createReader } from "./reader";

const LONGEST = 600;

/** Drafts an automation from an English sentence. A small grammar stands in for the backend's language model. */
export function draftRoutes({ brand, caller, devices, entitlements }: World) {
  brand.post("/api/ai/automation-draft", async (request) => {
    const account = entitlements.demand(caller(request), "automation.describe");
    const text = toText((await bodyOf(request)).text).trim();
    if (text === "" || text.length > LONGEST) throw badRequest(`text must have 1 to ${LONGEST} characters`);
    const reader = createReader([...devices.all.values()].filter(({ record }) => sees(account, record)));
    // The draft has to be made before the remarks are read, because making it fills the reader.
    return request.json({ draft: draftOf(text, reader) ?? null, ...reader.remarks() });
  });
}
