/*
 * Builds made-up firmware images and offers them as update packages, with a list, a download and a
 * check of firmware URLs. The images are made once, when the routes are set up, so the checksum
 * and size in the list belong to the very bytes that the download returns. One table of packages
 * feeds both the routes and the URL check.
 */
import { createHash } from "node:crypto";
import { notFound, type Simulator } from "../../../area";
import { pageOf } from "../../../paging";
import { entityId } from "../../../entities";
import type { DeviceProfile } from "./profiles";

const SIZE = 96 * 1024;

/** A firmware image for the chip of these devices, correct as far as the app reads it. */
export function firmwareImage(version: string, board: string, size = SIZE) {
  // The filler goes in first and zeros then cover the first 288 bytes, so a text in that range is
  // followed by zeros up to the next one: version 2.5.0 takes 5 of the 32 bytes from 48 to 80.
  const bytes = Buffer.alloc(size, 0x5a);
  bytes.fill(0, 0, 288);
  bytes.writeUInt8(0xe9, 0);
  bytes.writeUInt32LE(0xabcd5432, 32);
  // The board text lies beyond the zeroed range, so it carries its own ending zero.
  const texts: [number, string][] = [
    [48, version],
    [80, "KESTRIN"],
    [112, "10:20:30"],
    [128, "Mar  3 2026"],
    [144, "v5.3.2"],
    [1024, `board=${board}\0`],
  ];
  for (const [offset, text] of texts) bytes.write(text, offset);
  return bytes;
}

const PACKAGES = [
  { board: "KESTRIN-C8", version: "2.5.0", type: "FIRMWARE" },
  { board: "KESTRIN-C8", version: "2.4.1", type: "FIRMWARE" },
  { board: "KESTRIN-S1", version: "2.5.0", type: "FIRMWARE" },
  { board: "KESTRIN-C8", version: "1.2.0", type: "SOFTWARE" },
] as const;

/** The packages that devices can be updated with. */
export function otaPackages(
  { clock, random, http, caller }: Simulator,
  profileNamed: (name: string) => DeviceProfile,
) {
  // Packages get older down the table: at the start the first is 20 days old and the fourth 23.
  const createdTime = clock.now() - 20 * 86_400_000;
  const packages = PACKAGES.map(({ board, version, type }, index) => {
    const data = firmwareImage(version, board);
    const fileName = `${board.toLowerCase()}-${version}.bin`;
    const profile = profileNamed(board);
    const info = {
      id: entityId("OTA_PACKAGE", random.uuid()),
      createdTime: createdTime - index * 86_400_000,
      additionalInfo: { description: "" },
      tenantId: entityId("TENANT", profile.tenantId),
      deviceProfileId: entityId("DEVICE_PROFILE", profile.id),
      type,
      title: board,
      version,
      url: null,
      hasData: true,
      fileName,
      contentType: "application/octet-stream",
      checksumAlgorithm: "SHA256",
      checksum: createHash("sha256").update(data).digest("hex"),
      dataSize: data.length,
    };
    return { info, data };
  });

  http.get("/api/otaPackages", (request) => {
    caller(request);
    const infos = packages.map(({ info }) => info);
    return request.json(pageOf(infos, request.req.query(), undefined, ["title", "version"]));
  });

  http.get("/api/otaPackage/:id/download", (request) => {
    caller(request);
    const found = packages.find(({ info }) => info.id.id === request.req.param("id"));
    if (!found) throw notFound();
    return request.body(found.data, 200, {
      "content-type": found.info.contentType,
      "content-disposition": `attachment; filename=${found.info.fileName}`,
    });
  });

  return {
    firmwareAt(url: string, accessToken: string): string | undefined {
      // new URL throws on malformed text, so that case is sorted out first.
      if (!URL.canParse(url)) return undefined;
      const { pathname, searchParams: asked } = new URL(url);
      if (pathname !== `/api/v1/${accessToken}/firmware`) return undefined;
      // Title and version must match the same entry, and it must be firmware: version 1.2.0 exists
      // only as SOFTWARE and gives undefined.
      return PACKAGES.find(
        ({ type, board, version }) =>
          type === "FIRMWARE" && board === asked.get("title") && version === asked.get("version"),
      )?.version;
    },
  };
}
