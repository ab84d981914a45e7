import { describe, expect, it } from "vitest";
import { SceneApi } from "@/modules/scenes/SceneApi";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { answering } from "@/utils/testing/answering";
import { AutomationApi, whyNotSaved } from "./AutomationApi";

describe("the replies for automations and scenes", () => {
  it.each([undefined, {}])("mean none when they are %j", async (reply) => {
    expect(await AutomationApi.list(answering(reply).backend)).toEqual({
      automations: [],
      used: 0,
      limit: -1,
    });
    expect(await SceneApi.list(answering(reply).backend)).toEqual([]);
  });

  it.each([["busy"], [[]], [{ automations: "x", scenes: {}, ok: "all" }]])(
    "fail when they are %j",
    async (reply) => {
      await expect(AutomationApi.list(answering(reply).backend)).rejects.toThrow("The reply");
      await expect(SceneApi.list(answering(reply).backend)).rejects.toThrow("The reply");
      await expect(SceneApi.run(answering(reply).backend, "1")).rejects.toThrow("The reply");
    },
  );
});

it("a full plan is named, since another try wouldn't help", () => {
  const refusal = new KestrinBackendException(402, '{"error": "quota_exceeded", "details": {"limit": 5}}');
  expect(whyNotSaved(refusal, "Try again")).toContain("up to 5 automations");
});
