/*
 * Collects posted reports in memory, in order of arrival. The caller gets the live array, so later
 * reports appear in it too.
 */
import { badRequest, bodyOf, type Simulator } from "../../area";

/** Error reports from the apps, for their developers. */
export function errorReports({ brand }: Simulator) {
  const all: unknown[] = [];
  brand.post("/api/app/errors", async (request) => {
    const { reports } = await bodyOf(request);
    if (!Array.isArray(reports)) throw badRequest("The reports are missing");
    all.push(...(reports as unknown[]));
    return request.json({});
  });
  return all;
}
