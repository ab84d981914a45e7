/* oxlint-disable unicorn/no-thenable -- the backend's own word for a branch */
import { describe, expect, it } from "vitest";
import { AutoNames } from "../actionWords";
import { documentOf, fetchDraft } from "./Draft";
import { stepLines } from "./stepLines";

const notice = { type: "notify", title: "Hello" };
const act = { type: "action", action: notice };
const wait = { type: "wait", seconds: 30 };

describe("a draft", () => {
  it("is stored as plain actions where it is simple", () => {
    const draft = {
      name: "A",
      kind: "sun",
      trigger: {},
      conditions: [],
      simple: true,
      flow: { steps: [act, wait] },
    };
    expect(documentOf(draft, "UTC")).toEqual({
      name: "A",
      kind: "sun",
      tz: "UTC",
      trigger: {},
      conditions: [],
      actions: [notice, { type: "delay", seconds: 30 }],
    });
  });

  it.each([
    { simple: false, flow: { steps: [act] } },
    { simple: true, flow: { mode: "restart", steps: [act] } },
    { simple: true, flow: { steps: [act, { type: "stop" }] } },
  ])("is stored as a flow: %j", (draft) => {
    expect(documentOf(draft, "UTC")).toHaveProperty("flow", draft.flow);
    expect(documentOf(draft, "UTC")).not.toHaveProperty("actions");
  });

  it("counts as none without steps, and a reply that is no object fails", async () => {
    const ask = (reply: unknown) => fetchDraft({ post: () => Promise.resolve(reply) }, "Hello", "UTC");
    expect(await ask({ draft: { name: "A" }, problems: "odd" })).toMatchObject({
      draft: undefined,
      problems: [],
    });
    await expect(ask([])).rejects.toThrow("no draft");
    await expect(ask({ draft: { cooldownSec: "5", flow: { steps: [act] } } })).rejects.toThrow("cooldown");
  });

  it("is told in nested lines", () => {
    const steps = [
      { type: "if", then: [{ type: "repeat", times: 1, steps: [wait] }], else: [{ type: "stop" }] },
      { type: "if", then: [{ type: "action", action: { type: "scene", sceneId: "s" } }], else: [] },
      notice,
    ];
    expect(stepLines(steps, new AutoNames({ unnamed: "?" }))).toEqual([
      { text: "If its condition holds:", inner: [{ text: "Once:", inner: [{ text: "Wait 30 s" }] }] },
      { text: "Otherwise:", isMuted: true, inner: [{ text: "Stop" }] },
      { text: "If its condition holds:", inner: [{ text: "Run the scene ?" }] },
    ]);
  });
});
