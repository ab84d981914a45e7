import type { Device, OrvantaClient, OtaPackageInfo } from "@kestrin/client";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { path } from "@/utils/requests";
import { fetchAttributeValues } from "@/utils/services/device/fetchAttribute";
import { isDeviceOffline, mayBeDone, when } from "@/utils/services/failure/failureOf";
import { digestOf, type Bytes } from "../image/FirmwareImage";

/** Its message is written for people. */
export class UpdateProblem extends Error {
  override name = "UpdateProblem";
}

/** "assigned": the device didn't hear of it, and may update by its assignment once it is back. */
export type Sent = "sent" | "assigned" | "unanswered";

/** Undefined when the device tells none. */
export const reportedFirmware = async (
  client: Pick<OrvantaClient, "getAttributeService">,
  deviceId: string,
) => {
  const values = await fetchAttributeValues(client, deviceId, "device_info");
  // One that somebody set by hand beside the device's own may tell nothing.
  return values.map((info) => DeviceCapabilities.tryParse(info)?.firmware).find(Boolean);
};

/** The token goes to no other server than the one that knows it. */
const downloadAddress = (server: string, token: string, { title, version }: OtaPackageInfo) =>
  server.replace(/\/+$/, "") + path`/api/v1/${token}/firmware?title=${title}&version=${version}`;

const isIntact = async (bytes: Bytes, { dataSize, checksum, checksumAlgorithm }: OtaPackageInfo) =>
  (!dataSize || bytes.length === dataSize) &&
  (checksumAlgorithm !== "SHA256" || !checksum || checksum.toLowerCase() === (await digestOf(bytes)));

export const OtaApi = {
  key: ["firmware", "packages"],

  async packages(client: OrvantaClient): Promise<OtaPackageInfo[]> {
    const { data } = await client.getOtaPackageService().getOtaPackages({ page: 0, pageSize: 100 });
    return data.filter(({ type }) => type === "FIRMWARE");
  },

  async download(client: OrvantaClient, firmware: OtaPackageInfo): Promise<Bytes> {
    const stream = firmware.id && (await client.getOtaPackageService().downloadOtaPackage(firmware.id.id));
    if (!stream) throw new UpdateProblem(S.otaNoPackages);
    const bytes = new Uint8Array(await new Response(stream).arrayBuffer());
    // Half an image begins as a whole one does.
    if (!(await isIntact(bytes, firmware))) throw new Error("The package came damaged");
    return bytes;
  },

  async target(client: OrvantaClient, deviceId: string): Promise<Device> {
    const device = await client.getDeviceService().getDevice(deviceId);
    if (!device) throw new UpdateProblem("Device not found");
    return device;
  },

  async send(client: OrvantaClient, deviceId: string, firmware: OtaPackageInfo): Promise<Sent> {
    const devices = client.getDeviceService();
    // Before the assignment, by which a device may update although "not sent" was said.
    const token = (await devices.getDeviceCredentialsByDeviceId(deviceId))?.credentialsId;
    if (!token) throw new UpdateProblem(S.otaNoCreds);
    // The whole record is replaced, and it may have got another name while people were asked.
    const target = await OtaApi.target(client, deviceId);
    const params = { url: downloadAddress(client.serverAddress, token, firmware) };
    const save = devices.saveDevice({ ...target, firmwareId: firmware.id });
    if (!(await save.catch(when(mayBeDone, undefined)))) return "unanswered";
    const command = { method: "ota", params, timeout: 10_000 };
    return devices.handleOneWayDeviceRPCRequest(deviceId, command).then(
      () => "sent",
      (error: unknown) => (isDeviceOffline(error) ? "assigned" : "unanswered"),
    );
  },
};
