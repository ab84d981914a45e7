import { expect, test, vi } from "vitest";
import { wallLock } from "@/platform/wallLock";
import { KioskService } from "./kiosk/KioskService";
import { inMemory, OvSecureStorage } from "./storage/OvSecureStorage";

vi.mock("@/platform/screen", () => ({ keepLandscape: async () => {}, keepScreenOn: async () => {} }));

const stored = JSON.stringify({ wallMode: true, saverStyle: "starfield" });

const afterFailedStart = async () => {
  const entries = inMemory({ ks_kiosk_config: stored });
  const get = vi.fn(entries.get).mockRejectedValue(new Error("busy"));
  const overlay = { showErrorNotification: vi.fn() };
  const kiosk = new KioskService({ storage: new OvSecureStorage({ ...entries, get }), overlay });
  await kiosk.init();
  return { kiosk, entries, overlay, recover: () => get.mockImplementation(entries.get) };
};

test("nothing is written over settings that can't be read; later the changes join them", async () => {
  const { kiosk, entries, overlay, recover } = await afterFailedStart();
  await kiosk.update({ ...kiosk.config.getState(), clock24h: true });
  expect(await entries.get("ks_kiosk_config")).toBe(stored);
  expect(overlay.showErrorNotification).toHaveBeenCalledOnce();

  recover();
  await kiosk.update({ dimLevel: 0.5 });
  expect(JSON.parse((await entries.get("ks_kiosk_config")) ?? "")).toMatchObject({
    wallMode: true,
    saverStyle: "starfield",
    clock24h: true,
    dimLevel: 0.5,
  });
});

test("the child lock holds when the store answers again after a failed start", async () => {
  const { kiosk, recover } = await afterFailedStart();
  recover();
  expect(await kiosk.mayBeWall()).toBe(true);
});

test("at a wall whose lock gets no PIN, a setting stays as it is", async () => {
  const kiosk = new KioskService({
    storage: new OvSecureStorage(inMemory({ ks_kiosk_config: stored })),
    overlay: { showErrorNotification: vi.fn() },
  });
  await kiosk.init();
  vi.spyOn(wallLock, "passes").mockResolvedValueOnce(false);
  await kiosk.update({ wallMode: false });
  expect(kiosk.config.getState().wallMode).toBe(true);
});
