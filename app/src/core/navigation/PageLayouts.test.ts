import { memoryStorage, type MobileBasicInfo } from "@kestrin/client";
import { expect, test } from "vitest";
import { createStore } from "zustand/vanilla";
import { signedOut, type LoginState } from "@/core/auth/LoginState";
import { PageLayouts } from "./PageLayouts";

test("the layout is there at the next start, stays while the account is read anew, and goes with the account", async () => {
  const storage = memoryStorage();
  const start = () => {
    const state = createStore<LoginState>(() => signedOut);
    return { layouts: new PageLayouts({ login: { state }, storage }), state };
  };
  const info: MobileBasicInfo = { pages: [{ id: "alarms", label: "Trouble" }] };

  const first = start();
  first.state.setState({ userLoaded: true, mobileLoginInfo: info });
  first.state.setState({ userLoaded: true }, true);
  expect(first.layouts.pages.getState()).toEqual(info.pages);

  const second = start();
  await second.layouts.init();
  expect(second.layouts.pages.getState()).toEqual(info.pages);
  second.layouts.clear();
  expect(second.layouts.pages.getState()).toEqual([]);
});
