/*
 * Gives access to the REST services and carries their requests. Each service gets this object as
 * its `Requests`, so a call runs from the service through `get`, `post`, `put` or `delete` into
 * `send`, which a subclass has to supply. Services are kept per instance: two clients never share
 * one.
 */
import type { RequestOptions, Requests } from "../http/request";
import type { HttpRequest } from "../http/send";
import { AlarmService } from "./AlarmService";
import { AssetService } from "./AssetService";
import { AttributeService } from "./AttributeService";
import { AuditLogService } from "./AuditLogService";
import { CustomerService } from "./CustomerService";
import { DashboardService } from "./DashboardService";
import { DeviceProfileService } from "./DeviceProfileService";
import { DeviceService } from "./DeviceService";
import { EntityQueryService } from "./EntityQueryService";
import { MobileService } from "./MobileService";
import { NotificationsService } from "./NotificationsService";
import { OtaPackageService } from "./OtaPackageService";
import { TenantService } from "./TenantService";
import { TwoFactorAuthService } from "./TwoFactorAuthService";
import { UserService } from "./UserService";

/**
 * Wraps a factory so that it runs on the first call and later calls give the same object. `??=`
 * treats null and undefined as not made yet, so it suits only factories that return something
 * else, as the constructors below do.
 */
const once = <T>(make: () => T) => {
  let made: T | undefined;
  return () => (made ??= make());
};

/** One service for each area of the REST API, made when it is first asked for. */
export abstract class RestServices implements Requests {
  /**
   * These fields are set up while the base constructor runs, before the fields of a subclass
   * exist. The arrow function puts off making the service until the getter is called, and keeps
   * `this` bound even when the getter is passed around on its own.
   */
  readonly getAlarmService = once(() => new AlarmService(this));
  readonly getAssetService = once(() => new AssetService(this));
  readonly getAttributeService = once(() => new AttributeService(this));
  readonly getAuditLogService = once(() => new AuditLogService(this));
  readonly getCustomerService = once(() => new CustomerService(this));
  readonly getDashboardService = once(() => new DashboardService(this));
  readonly getDeviceProfileService = once(() => new DeviceProfileService(this));
  readonly getDeviceService = once(() => new DeviceService(this));
  readonly getEntityQueryService = once(() => new EntityQueryService(this));
  readonly getMobileService = once(() => new MobileService(this));
  readonly getNotificationService = once(() => new NotificationsService(this));
  readonly getOtaPackageService = once(() => new OtaPackageService(this));
  readonly getTenantService = once(() => new TenantService(this));
  readonly getTwoFactorAuthService = once(() => new TwoFactorAuthService(this));
  readonly getUserService = once(() => new UserService(this));

  /**
   * The one way out for requests of all services. What applies to each of them, such as
   * authentication or error handling, can be done here.
   */
  protected abstract send(request: HttpRequest): Promise<unknown>;

  get(path: string, options?: RequestOptions) {
    // Method and path come after the spread, so the options can't replace them: `get("/api/x", {
    // query })` sends `{ query, method: "GET", path: "/api/x" }`. The other three methods keep the
    // same order. Missing options spread to nothing.
    return this.send({ ...options, method: "GET", path });
  }

  post(path: string, options?: RequestOptions) {
    return this.send({ ...options, method: "POST", path });
  }

  put(path: string, options?: RequestOptions) {
    return this.send({ ...options, method: "PUT", path });
  }

  delete(path: string, options?: RequestOptions) {
    return this.send({ ...options, method: "DELETE", path });
  }
}
