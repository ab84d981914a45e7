/*
 * Brings the app-wide services to the views through a React context. `ServicesProvider` puts the
 * object in, `useServices` takes it out, and `useLogin` goes on from there to the login store. The
 * services are imported as types only, so this module loads none of their code. A selector for
 * `useLogin` should return a plain value or an object already in the state, because a newly built
 * one counts as a change each time.
 */
import type { OrvantaClient } from "@kestrin/client";
import { createContext, use } from "react";
import { useStore } from "zustand";
import type { Login } from "@/core/auth/Login";
import type { LoginState } from "@/core/auth/LoginState";
import type { PageLayouts } from "@/core/navigation/PageLayouts";
import type { AccountData } from "@/utils/services/account/AccountData";
import type { BrandServices } from "@/utils/services/brand/createBrandServices";
import type { CloudStatus } from "@/utils/services/cloud/CloudStatus";
import type { OfflineCache } from "@/utils/services/cloud/OfflineCache";
import type { CommunicationService } from "@/utils/services/communication/CommunicationService";
import type { Commands } from "@/utils/services/device/Commands";
import type { DeviceInfoService } from "@/utils/services/deviceInfo/DeviceInfoService";
import type { LiveValues } from "@/utils/services/live/LiveValues";
import type { ForegroundWork } from "@/utils/services/foreground/ForegroundWork";
import type { OvLogger } from "@/utils/services/logger/OvLogger";
import type { PhoneServices } from "@/utils/services/phone/createPhoneServices";
import type { OvClientService } from "@/utils/services/session/OvClientService";
import type { EndpointService } from "@/utils/services/storage/EndpointService";
import type { OvSecureStorage } from "@/utils/services/storage/OvSecureStorage";
import type { Unfinished } from "@/utils/services/storage/Unfinished";
import type { AppUpdate } from "@/utils/services/update/AppUpdate";

/** The app-wide services, as pages see them. Made once, in locator.ts. */
export interface Services extends BrandServices, PhoneServices {
  readonly client: OrvantaClient;
  readonly session: OvClientService;
  /**
   * Its `state` is the store that `useLogin` reads.
   */
  readonly login: Login;
  readonly pageLayouts: PageLayouts;
  readonly live: LiveValues;
  readonly commands: Commands;
  /**
   * The address can change while the app runs, so views follow it with `useServerInUse`.
   */
  readonly endpoint: EndpointService;
  readonly storage: OvSecureStorage;
  /**
   * What was under way when the phone ended the app, by name. A feature resumes its own entries
   * through `Background.unfinished`.
   */
  readonly unfinished: Unfinished;
  readonly accountData: AccountData;
  /**
   * `followServers` listens to its `onChange` to reload what is on screen.
   */
  readonly cloudStatus: CloudStatus;
  readonly offlineCache: OfflineCache;
  readonly foreground: ForegroundWork;
  readonly deviceInfo: DeviceInfoService;
  readonly update: AppUpdate;
  readonly events: CommunicationService;
  readonly logger: OvLogger;
}

/**
 * The default is undefined, so that a missing provider can be told from a real one.
 */
export const ServicesContext = createContext<Services | undefined>(undefined);
export const ServicesProvider = ServicesContext.Provider;

export const useServices = (): Services => {
  // Throwing here spares callers a check for undefined, and names the cause where a later property
  // access would not.
  const services = use(ServicesContext);
  if (!services) throw new Error("useServices needs a ServicesProvider above it");
  return services;
};

/** A part of the login state; the view renders again when that part changes. */
export const useLogin = <T>(select: (state: LoginState) => T): T =>
  useStore(useServices().login.state, select);
