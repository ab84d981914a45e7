import { describe, expect, it } from "vitest";
import { SceneApi } from "@/modules/scenes/SceneApi";
import { AutomationApi } from "./AutomationApi";

const answering = (reply: unknown) => ({ get: async () => reply, post: async () => reply });

describe("the replies for automations and scenes", () => {
  it.each([undefined, {}])("mean none when they are %j", async (reply) => {
    expect(await AutomationApi.list(answering(reply))).toEqual({ automations: [], used: 0, limit: -1 });
    expect(await SceneApi.list(answering(reply))).toEqual([]);
  });

  it.each([["busy"], [[]], [{ automations: "x", scenes: {}, ok: "all" }]])(
    "fail when they are %j",
    async (reply) => {
      await expect(AutomationApi.list(answering(reply))).rejects.toThrow("The reply");
      await expect(SceneApi.list(answering(reply))).rejects.toThrow("The reply");
      await expect(SceneApi.run(answering(reply), "1")).rejects.toThrow("The reply");
    },
  );
});
