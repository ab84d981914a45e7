import { expect, test, vi } from "vitest";
import { createRequestLock } from "./requestLock";

test("what one tap sends is asked for once", async () => {
  const passes = vi.fn<() => Promise<boolean>>(async () => true);
  const hold = createRequestLock(passes);
  await Promise.all([hold(), hold()]);
  await hold();
  expect(passes).toHaveBeenCalledOnce();
});

test("a question that could not be shown is asked again", async () => {
  const passes = vi.fn<() => Promise<boolean>>(async () => true);
  passes.mockRejectedValueOnce(new Error("The question was not loaded"));
  const hold = createRequestLock(passes);
  await expect(hold()).rejects.toThrow("not loaded");
  await vi.waitFor(() => hold());
});
