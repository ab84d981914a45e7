/*
 * Runs the pickers in a real browser against fake services, mostly with 10,000 devices. `showApp`
 * has a backend that returns them all at once; `manyDevices` returns only a part and adds the
 * platform's paged search. Tests open a sheet through a field, `pickDevice`, `pickDevices` or
 * `openLayer`, act on it by role and text, and check the answer with which it closes.
 */
import { pause, type EntityDataQuery } from "@kestrin/client";
import { useState, type ReactNode } from "react";
import { afterEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { openLayer, type LayerHandle } from "@/config/themes";
import { overlayStore } from "@/config/themes/overlay/overlayStore";
import { showWith } from "@/core/context/testing";
import { usePages } from "@/core/data/usePages";
import type { Choice } from "./Choice";
import { DeviceField } from "./DeviceField";
import { pickDevice, pickDevices } from "./pickDevice";
import { PickSheet } from "./PickSheet";

// The store outlives a test, and some tests end with their sheet still open, which the next one
// would find on screen.
afterEach(() => overlayStore.setState({ layers: [] }));

const devices = Array.from({ length: 10_000 }, (_, index) => ({
  id: `d${index}`,
  name: `KS-${index}`,
  label: `Pump ${index}`,
  online: true,
}));

/**
 * Returns the mock, so that a test can replace the answer before it opens a sheet.
 */
const showApp = (view?: ReactNode) => {
  const get = vi.fn().mockResolvedValue({ devices, total: devices.length });
  // Without a client, every request to the platform fails.
  const services = { backend: { get }, cloudStatus: { reportFailure: vi.fn() } };
  showWith(services, view);
  return get;
};

const button = (name: string) => page.getByRole("button", { name, exact: true });

/** A backend with more devices than fit into an answer, and the platform's search among those of this site. */
const manyDevices = (here = devices) => {
  // A page of 100 comes with a total of 10,000, which shows that it is incomplete. Any other
  // address gets all devices, whatever it asks for.
  const get = vi.fn(async (address: string) => ({
    devices: address.includes("pageSize=100") ? devices.slice(0, 100) : devices,
    total: devices.length,
  }));
  // Searches the name alone, not the label: "ks-9876" finds a device here, "pump 9876" doesn't.
  const findEntityDataByQuery = async ({
    pageLink: { page, pageSize, textSearch = "" },
  }: EntityDataQuery) => {
    const found = here.filter(({ name }) => name.toLowerCase().includes(textSearch.toLowerCase()));
    const rowOf = ({ id, name, label }: (typeof devices)[number]) => ({
      entityId: { entityType: "DEVICE", id },
      latest: {
        ENTITY_FIELD: { name: { ts: 0, value: name }, label: { ts: 0, value: label } },
        ATTRIBUTE: { active: { ts: 0, value: "true" } },
      },
    });
    // The end of the page, exclusive: page 1 with a size of 50 is the slice from 50 to 100, and
    // `hasNext` is true if more than 100 were found.
    const end = (page + 1) * pageSize;
    const data = found.slice(end - pageSize, end).map(rowOf);
    return { data, hasNext: found.length > end, totalElements: found.length };
  };
  return { get, client: { getEntityQueryService: () => ({ findEntityDataByQuery }) } };
};

test("a device is found among 10,000 by the platform's name, and its field shows it, without a list of all", async () => {
  const Form = () => {
    const [id, setId] = useState<string>();
    return <DeviceField value={id} onChange={(device) => setId(device.id)} />;
  };
  const { get, client } = manyDevices();
  showWith({ backend: { get }, client, cloudStatus: { reportFailure: vi.fn() } }, <Form />);
  await button("Device: Choose a device").click();
  await expect.element(page.getByText("Pump 0")).toBeVisible();
  // The first answer alone has 100 devices, so fewer buttons mean that the list renders only some
  // of its rows.
  expect(document.querySelectorAll("dialog button").length).toBeLessThan(100);
  await page.getByRole("searchbox").fill("nothing");
  await expect.element(page.getByText("Nothing matches “nothing”")).toBeVisible();
  // The fake search doesn't trim its text, so the leading space has to be gone before the request.
  // `d9876` isn't among the first 100 either, so only a search can find it.
  await page.getByRole("searchbox").fill(" ks-9876");
  await button("Pump 9876 KS-9876").click();
  await expect.element(button("Device: Pump 9876")).toHaveFocus();
  // The set lets the same request be repeated, but one for any other address, such as a list of
  // all, fails the test.
  expect(new Set(get.mock.calls.flat())).toEqual(new Set(["/api/devices?status=all&pageSize=100&page=0"]));
  await button("Device: Pump 9876").click();
  await expect.element(button("Pump 9876 KS-9876")).toBeVisible();
});

test("a search that is typed before the first devices have come looks among all", async () => {
  const { get, client } = manyDevices();
  // Holds back the first answer until the text is typed, so the sheet can't know yet that there
  // are more devices than it will get.
  const first = Promise.withResolvers<void>();
  const slow = (address: string) => first.promise.then(() => get(address));
  showWith({ backend: { get: slow }, client, cloudStatus: { reportFailure: vi.fn() } });
  void pickDevice();
  await page.getByRole("searchbox").fill("ks-9876");
  // Time for the typed text to arrive before the devices do.
  await pause(300);
  first.resolve();
  await expect.element(button("Pump 9876 KS-9876")).toBeVisible();
  // Pump 0 is in the first answer, so its absence shows that the search was applied to what came
  // late.
  await expect.element(page.getByText("Pump 0")).not.toBeInTheDocument();
});

test("among thousands, a device of another site can be picked, too", async () => {
  // The platform's search knows only `d0` to `d499` here, so `d9876` can come from the backend
  // alone.
  const { get, client } = manyDevices(devices.slice(0, 500));
  showWith({ backend: { get }, client, cloudStatus: { reportFailure: vi.fn() } });
  const answer = pickDevice();
  await expect.element(page.getByText("Pump 0")).toBeVisible();
  await page.getByRole("searchbox").fill("ks-9876");
  await button("Pump 9876 KS-9876").click();
  expect(await answer).toMatchObject({ id: "d9876" });
});

test("devices that failed to load don't read as none", async () => {
  const get = showApp().mockRejectedValue(new Error("down"));
  void pickDevice();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Devices could not be loaded");
  // The failure ends only now, so the devices that appear must come from the retry.
  get.mockResolvedValue({ devices, total: devices.length });
  await button("Try again").click();
  await expect.element(page.getByText("Pump 0")).toBeVisible();
});

test("ticks outlast a search and a failed save, and none is added beyond the most", async () => {
  showApp();
  // Only the first save is refused. Later calls return undefined, which counts as success.
  const onSave = vi.fn().mockRejectedValueOnce(new Error("refused"));
  // "elsewhere" is not on offer but counts: with `d5000` that makes two, so one more tick reaches
  // the most of 3 and disables Pump 7772.
  const answer = pickDevices({ chosen: ["elsewhere", "d5000"], most: 3, onSave });
  await expect.element(page.getByRole("checkbox", { name: "Pump 5000" })).toBeChecked();
  await page.getByRole("searchbox").fill("pump 777");
  await page.getByRole("checkbox", { name: "Pump 7771" }).click();
  await expect.element(page.getByRole("checkbox", { name: "Pump 7772" })).toBeDisabled();
  await button("Done").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Not saved");
  await button("Done").click();
  // The ids come in the order of the ticks, and the one that no row shows is kept.
  expect(await answer).toEqual(["elsewhere", "d5000", "d7771"]);
});

const idOf = ({ id }: Choice) => id;

/**
 * Three pages of one person each, at 0, 1 and 2. The search is part of the key, so a new text
 * starts again at page 0.
 */
function People({ layer }: { layer: LayerHandle<Choice> }) {
  const [search, setSearch] = useState("");
  const people = usePages({
    key: ["people", search],
    first: 0,
    idOf,
    load: async (at: number) => ({
      items: [{ id: `${search}${at}`, name: `${search ? "Found" : "Person"} ${at}` }],
      next: at < 2 ? at + 1 : undefined,
    }),
  });
  return <PickSheet layer={layer} title="Who" choices={people} onSearch={setSearch} />;
}

test("a server's pages are read on, and what its search finds is not sifted again", async () => {
  showApp();
  const answer = openLayer<Choice>((layer) => <People layer={layer} />);
  // Person 2 is on the last page, so seeing it proves that both pages after the first were loaded
  // without a tap.
  await expect.element(button("Person 2")).toBeVisible();
  await page.getByRole("searchbox").fill("asha@");
  // "Found 1" doesn't contain "asha@", so a second filter in the sheet would hide it.
  await button("Found 1").click();
  expect(await answer).toMatchObject({ id: "asha@1" });
});
