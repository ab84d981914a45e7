import { installedPackage, type AppPackage } from "@/platform/appPackage";
import { phoneRecord } from "@/platform/phoneModel";

/** Which app this is, and on which phone. */
export class DeviceInfoService {
  readonly platform = "ANDROID";
  readonly packageName: string;
  readonly version: string;
  readonly build: string;

  /** The store updates the package, so on the phone its version counts, not the one that was `built` into the pages. */
  static async init(built: AppPackage) {
    return new DeviceInfoService((await installedPackage()) ?? built);
  }

  constructor({ packageName, version, build }: AppPackage) {
    this.packageName = packageName;
    this.version = version;
    this.build = build;
  }

  get buildVersion() {
    return `${this.version}+${this.build}`;
  }

  // Loaded when needed, because the first screen needs neither.
  async getDeviceModel() {
    return (await phoneRecord())?.model || "Unknown Android Model";
  }

  async getSystemVersion() {
    return (await phoneRecord())?.osVersion || "Unknown Android Version";
  }
}
