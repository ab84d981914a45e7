/*
 * Checks `writeFrames` against a controller that answers with an empty object: the request must be
 * complete, and the promise must reject.
 */
import { expect, test } from "vitest";
import { controllerAnswering } from "../testing";
import { writeFrames } from "./frames";

test("every frame leaves with both texts, and a reply without a status has stored nothing", async () => {
  const { rpc, asked } = controllerAnswering(() => ({}));
  await expect(writeFrames(rpc, "rx", [{ router: 5 }])).rejects.toThrow("refused");
  expect(asked).toEqual([{ action: "set", dir: "rx", data: [{ router: 5, message: "", url: "" }] }]);
});
