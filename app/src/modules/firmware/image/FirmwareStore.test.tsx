/*
 * Takes FirmwareStore through keeping, listing, reading and removing, once on the browser's folder
 * and once on the phone's. The filesystem plugin is mocked so that partial reads and sizes in
 * bytes work as on a phone.
 */
import type * as Plugin from "@capacitor/filesystem";
import { describe, expect, test, vi } from "vitest";
import { phoneFolder, privateFolder } from "@/platform/files/privateFolder";
import { digestOf } from "./FirmwareImage";
import { FirmwareStore } from "./FirmwareStore";

/**
 * Zeros up to byte 208 end the text fields. The pattern after them repeats every 251 bytes, so it
 * differs between the 64 KiB pieces, and a swapped piece would change the digest.
 */
const imageOf = (project: string, version: string) => {
  const bytes = Uint8Array.from({ length: 500_001 }, (_, at) => (at < 208 ? 0 : at % 251));
  bytes.set([0xe9], 0);
  bytes.set([0x32, 0x54, 0xcd, 0xab], 32);
  bytes.set(new TextEncoder().encode(version), 48);
  bytes.set(new TextEncoder().encode(project), 80);
  return bytes;
};

/**
 * The plugin's browser version reads whole files only and counts characters; the phone's reads parts and counts bytes.
 */
vi.mock("@capacitor/filesystem", async (original) => {
  const plugin = await original<typeof Plugin>();
  const real = plugin.Filesystem;
  // Decoding gives one character per byte, so slice and length count bytes.
  const contentOf = async (place: { path: string }) => atob((await real.readFile(place)).data as string);
  const phone: Partial<typeof real> = {
    readFile: async ({ offset = 0, length = Infinity, ...place }) => ({
      data: btoa((await contentOf(place)).slice(offset, offset + length)),
    }),
    stat: async (place) => ({ ...(await real.stat(place)), size: (await contentOf(place)).length }),
  };
  // Whatever the phone object doesn't override goes to the real plugin.
  const get = (_: object, name: string): unknown => Reflect.get(name in phone ? phone : real, name);
  return { ...plugin, Filesystem: new Proxy({}, { get }) };
});

describe.each([
  ["a browser", privateFolder("kept-in-browser")],
  ["the phone", phoneFolder("kept-on-phone")],
])("in %s", (_, folder) => {
  test("images are kept once, under plain names, and come back byte for byte", async () => {
    const store = new FirmwareStore(folder);
    await store.clear();
    const bytes = imageOf("../my app", "1.2.0+b7");
    const digest = await digestOf(bytes);
    // Long enough to be an image, but the first byte is wrong, so nothing is written.
    expect(await store.keep(new Uint8Array(300))).toBeUndefined();
    expect(await folder.names()).toEqual([]);

    await store.keep(bytes);
    await store.keep(bytes);
    // The name passes the filter for .bin, but the content doesn't parse, so the list leaves it
    // out.
    await folder.write("notes.bin", new Uint8Array(300));
    await store.keep(imageOf("KESTRIN", "2.0"));
    const [newest, older, ...more] = await store.list();
    expect([newest?.image.version, more]).toEqual(["2.0", []]);
    expect(older).toMatchObject({
      path: `.._my_app_1.2.0_b7_${digest.slice(0, 10)}.bin`,
      image: { size: 500_001 },
    });
    expect(await digestOf(await store.bytesOf(older!))).toBe(digest);

    await store.remove(older!);
    // Removing a missing file must not reject.
    await store.remove(older!);
    expect(await store.list()).toEqual([newest]);
    await store.clear();
    expect(await folder.names()).toEqual([]);
  });
});
