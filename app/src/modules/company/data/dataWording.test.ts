/*
 * Checks the wording of jobs and deletion estimates against the English texts, with jobs built by
 * DataJob.fromJson so that its defaults are covered too.
 */
import { expect, test } from "vitest";
import { DataJob } from "./DataJob";
import { estimateLine, shownJobs, statusLabel } from "./dataWording";

// A single device gives no count, and an unknown status such as "paused" is shown as it came.
test.each([
  [{ status: "running", devicesDone: 2, devicesTotal: 9 }, "2 of 9 devices"],
  [{ status: "running", devicesTotal: 1 }, "In progress"],
  [{ status: "done", result: { failures: [{}] } }, "Finished; 1 device failed"],
  [{ status: "failed", error: "The store is away" }, "The store is away"],
  [{ status: "paused" }, "paused"],
])("the job %j reads %s", (json, line) => expect(statusLabel(DataJob.fromJson(json))).toBe(line));

// Jobs 1 and 5 are active. Of the ended 0, 2, 3, 4 and 6 the first three remain, in the order
// received.
test("jobs under way come first, and only three that ended", () => {
  const states = ["done", "running", "failed", "done", "cancelled", "cancelling", "done"];
  const jobs = states.map((status, id) => DataJob.fromJson({ id, status }));
  expect(shownJobs(jobs).map(({ id }) => id)).toEqual(["1", "5", "0", "2", "3"]);
});

// Missing numbers count as 0, but "many" or a reply that is no object gives no estimate.
test.each([
  [{ points: 1500, bytes: 1536 }, false, /^About 1.5k readings \(≈ 1.5 KB\)$/],
  [{ points: 1500, bytes: 1536 }, true, /may be larger/],
  [{ measured: true }, true, /^About 0 readings \(≈ 0 B\)$/],
  [{ points: "many" }, true, /could not be counted/],
  [[], false, /could not be counted/],
  [undefined, false, /could not be counted/],
])("the preview %j (for all: %s) reads %s", (reply, isForAll, line) =>
  expect(estimateLine(reply, isForAll)).toMatch(line),
);
