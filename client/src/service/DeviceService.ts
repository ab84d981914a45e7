/*
 * Covers devices from listing and lookup to saving, assigning, credentials and remote calls.
 * Listings give device infos, while saving and assigning give plain devices. Lookups and the
 * assignment answer null when the server finds nothing; the other calls reject when the request
 * fails. Replies are checked by a reader, except for the answer of a two-way remote call, which
 * has no known shape.
 */
import type { RequestConfig } from "../http/request";
import {
  readDevice,
  readDeviceCredentials,
  readDeviceInfo,
  type Device,
  type RpcRequest,
} from "../model/device";
import { pageQuery, readPage, type PageLink } from "../model/page";
import { nullIfNotFound } from "./nullIfNotFound";
import { path } from "./path";
import { RestService } from "./RestService";

/**
 * Narrows a listing by type, by profile or by both. A field left out means no narrowing by it.
 */
interface DeviceKind {
  readonly type?: string;
  readonly deviceProfileId?: string;
}

const readDeviceInfos = readPage(readDeviceInfo);

export class DeviceService extends RestService {
  getDeviceInfo(deviceId: string, config?: RequestConfig) {
    return this.find(readDeviceInfo, path`/api/device/info/${deviceId}`, config);
  }

  getDevice(deviceId: string, config?: RequestConfig) {
    return this.find(readDevice, path`/api/device/${deviceId}`, config);
  }

  getTenantDeviceInfos(pageLink: PageLink, kind?: DeviceKind, config?: RequestConfig) {
    return this.#getDeviceInfos("/api/tenant/deviceInfos", pageLink, kind, config);
  }

  getCustomerDeviceInfos(customerId: string, pageLink: PageLink, kind?: DeviceKind, config?: RequestConfig) {
    return this.#getDeviceInfos(path`/api/customer/${customerId}/deviceInfos`, pageLink, kind, config);
  }

  /**
   * Both filters are sent with each listing, as empty strings when not given: `{ type: "pump" }`
   * becomes type "pump" and deviceProfileId "". The defaults replace only undefined, and the outer
   * one covers a call without any `kind`.
   */
  async #getDeviceInfos(
    path: string,
    pageLink: PageLink,
    { type = "", deviceProfileId = "" }: DeviceKind = {},
    config?: RequestConfig,
  ) {
    const query = { ...pageQuery(pageLink), type, deviceProfileId };
    return readDeviceInfos(await this.requests.get(path, { query, config }));
  }

  /**
   * A new device gets `accessToken` as its credentials, or a token of the server's making. After an empty reply, it is
   * stored as sent.
   */
  async saveDevice(device: Device, accessToken?: string, config?: RequestConfig) {
    // Reading it again drops the fields that only listings have.
    const body = readDevice(device);
    // A missing token is passed on as null, but an empty string stays an empty string, since `??`
    // replaces only null and undefined.
    const query = { accessToken: accessToken ?? null };
    // The fallback must come before the reader: an empty reply is replaced by the body that was
    // sent, and the reader then gets a device in either case. After such a reply, a new device
    // still has no id from the server.
    return readDevice((await this.requests.post("/api/device", { query, body, config })) ?? body);
  }

  async deleteDevice(deviceId: string, config?: RequestConfig) {
    await this.requests.delete(path`/api/device/${deviceId}`, { config });
  }

  /**
   * Gives the device as it is after the assignment, or null when the server doesn't find what the
   * path names.
   */
  assignDeviceToCustomer(customerId: string, deviceId: string, config?: RequestConfig) {
    return nullIfNotFound(
      readDevice,
      (config) => this.requests.post(path`/api/customer/${customerId}/device/${deviceId}`, { config }),
      config,
    );
  }

  getDeviceCredentialsByDeviceId(deviceId: string, config?: RequestConfig) {
    return this.find(readDeviceCredentials, path`/api/device/${deviceId}/credentials`, config);
  }

  /** Gives the device's own answer, whatever JSON it is. */
  handleTwoWayDeviceRPCRequest(deviceId: string, body: RpcRequest, config?: RequestConfig): Promise<unknown> {
    // Returned without a reader, so the caller gets `unknown` and must check the shape itself.
    return this.requests.post(path`/api/plugins/rpc/twoway/${deviceId}`, { body, config });
  }

  /**
   * Resolves when the server has accepted the request and drops the reply, so it says nothing of
   * what the device did.
   */
  async handleOneWayDeviceRPCRequest(deviceId: string, body: RpcRequest, config?: RequestConfig) {
    await this.requests.post(path`/api/plugins/rpc/oneway/${deviceId}`, { body, config });
  }
}
