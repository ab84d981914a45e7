import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { createStore } from "zustand/vanilla";
import { showWith } from "@/core/context/testing";
import { HomesPage } from "./HomesPage";

const open = (backend: object) => {
  const login = { state: createStore(() => ({})) };
  showWith({ backend, login }, <HomesPage />);
};

test("a home whose devices can't be read says so, and can't be saved without them", async () => {
  const owned = [{ id: "flat", name: "Flat", deviceIds: "[broken" }];
  open({ get: async () => ({ owned }) });
  const flat = page.getByRole("article", { name: "Flat" });
  await expect.element(flat).toHaveTextContent("Devices could not be loaded");
  await expect.element(flat.getByRole("button", { name: "Edit" })).toBeDisabled();
});

test("a device that two homes share shows its new state in both", async () => {
  const devices = [{ id: "pump", name: "Pump" }];
  const homes = ["Lodge", "Barn"].map((name) => ({ id: name, name, devices }));
  let level = 0;
  const backend = {
    get: async (path: string) => (path.includes("/state") ? { data: { do1: level } } : { homes, owned: [] }),
    async post(_: string, { params }: { params: { value: number } }) {
      level = params.value;
      return { ok: true };
    },
  };
  open(backend);
  const output = (home: string) =>
    page.getByRole("article", { name: home }).getByRole("button", { name: "Out 1" });
  await expect.element(output("Barn")).toHaveAttribute("aria-pressed", "false");
  await output("Lodge").click();
  await expect.element(output("Barn")).toHaveAttribute("aria-pressed", "true");
});
