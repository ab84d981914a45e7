import type { Device, OrvantaClient, OtaPackageInfo } from "@kestrin/client";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { path } from "@/utils/requests";
import { fetchAttributeValues } from "@/utils/services/device/fetchAttribute";
import { isDeviceOffline, mayBeDone, when } from "@/utils/services/failure/failureOf";
import { digestOf, type Bytes } from "../image/FirmwareImage";

/** Its message can be shown to people. */
export class UpdateProblem extends Error {
  override name = "UpdateProblem";
}

/** "assigned": the device was offline, and may update by its assigned package once it is back. */
export type Sent = "sent" | "assigned" | "unanswered";

/** Undefined when the device doesn't report it. */
export const reportedFirmware = async (
  client: Pick<OrvantaClient, "getAttributeService">,
  deviceId: string,
) => {
  const values = await fetchAttributeValues(client, deviceId, "device_info");
  // An attribute that somebody set by hand, beside the device's own, may lack the firmware.
  return values.map((info) => DeviceCapabilities.tryParse(info)?.firmware).find(Boolean);
};

/** The platform's own address: the device's token must go to no other server. */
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
    // A truncated image has a valid header too, so parsing it would not notice.
    if (!(await isIntact(bytes, firmware))) throw new Error("The package came damaged");
    return bytes;
  },

  async target(client: OrvantaClient, deviceId: string): Promise<Device> {
    const device = await client.getDeviceService().getDevice(deviceId);
    if (!device) throw new UpdateProblem("Device not found");
    return device;
  },

  isForOther: (firmware: OtaPackageInfo, target: Device) =>
    firmware.deviceProfileId.id !== target.deviceProfileId.id,

  /** `mayBeOther`: people know that the firmware is made for another type of device. */
  async send(
    client: OrvantaClient,
    deviceId: string,
    firmware: OtaPackageInfo,
    mayBeOther = false,
  ): Promise<Sent> {
    const devices = client.getDeviceService();
    // Before the assignment: a device may update by that alone, although people were told of a failure.
    const token = (await devices.getDeviceCredentialsByDeviceId(deviceId))?.credentialsId;
    if (!token) throw new UpdateProblem(S.otaNoCreds);
    // Read again, because saving replaces the whole record, and the device may have been renamed meanwhile.
    const target = await OtaApi.target(client, deviceId);
    if (!mayBeOther && OtaApi.isForOther(firmware, target))
      throw new UpdateProblem(S.otaOtherType(firmware.title ?? "", target.label || target.name));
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
