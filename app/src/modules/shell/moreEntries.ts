/*
 * Declares what the More page offers, as plain data: groups of entries, each with a title, an icon
 * and what it opens. Nothing is filtered here. `moreSearch` first drops the entries whose audience
 * doesn't fit the viewer, then either hides the deeper ones for the plain list or matches all that
 * are left against a typed text. Groups that end up empty disappear there, so a group needs no
 * audience of its own. The order in this list is the order on the page.
 */
import AboutIcon from "~icons/material-symbols/info-outline-rounded";
import AddDeviceIcon from "~icons/material-symbols/add-rounded";
import AiVoiceIcon from "~icons/material-symbols/assistant-outline-rounded";
import AppearanceIcon from "~icons/material-symbols/palette-outline";
import AppLockIcon from "~icons/material-symbols/lock-outline";
import BillingIcon from "~icons/material-symbols/credit-card-outline";
import ChangeLogIcon from "~icons/material-symbols/manage-history-rounded";
import CompanyIcon from "~icons/material-symbols/apartment-rounded";
import DataExportIcon from "~icons/material-symbols/download-rounded";
import DeveloperIcon from "~icons/material-symbols/code-rounded";
import DndIcon from "~icons/material-symbols/do-not-disturb-on-outline-rounded";
import EscalationIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import FirmwareIcon from "~icons/material-symbols/system-update-alt-rounded";
import InsightsIcon from "~icons/material-symbols/insights";
import IntegrationsIcon from "~icons/material-symbols/extension-outline";
import LanguageIcon from "~icons/material-symbols/translate-rounded";
import MarketplaceIcon from "~icons/material-symbols/storefront-outline-rounded";
import NfcIcon from "~icons/material-symbols/nfc-rounded";
import NotificationDeliveryIcon from "~icons/material-symbols/outgoing-mail-outline-rounded";
import OverrideIcon from "~icons/material-symbols/back-hand-outline-rounded";
import PanelsIcon from "~icons/material-symbols/space-dashboard-outline-rounded";
import PasswordIcon from "~icons/material-symbols/password-rounded";
import PeopleIcon from "~icons/material-symbols/group-outline-rounded";
import PlacesIcon from "~icons/material-symbols/location-on-outline-rounded";
import PrivacyIcon from "~icons/material-symbols/shield-outline";
import QuickControlsIcon from "~icons/material-symbols/toggle-on-outline";
import ServicesIcon from "~icons/material-symbols/widgets-outline-rounded";
import ShopIcon from "~icons/material-symbols/shopping-bag-outline";
import SupportIcon from "~icons/material-symbols/help-outline-rounded";
import TwoStepIcon from "~icons/material-symbols/phonelink-lock-outline-rounded";
import VoiceControlIcon from "~icons/material-symbols/mic-outline-rounded";
import WallDisplayIcon from "~icons/material-symbols/tablet-android-outline-rounded";
import { settings } from "@/config/settings";
import type { Icon } from "@/config/themes";
import type { Services } from "@/core/context/services";
import {
  companyUsers,
  holdersOf,
  whoMayAskAi,
  whoMayControl,
  whoMayOpen,
  type Audience,
} from "@/core/navigation/access";
import { S } from "@/generated/S";
import { openVoiceControl } from "@/modules/voice/openVoiceControl";
import { openWebPage } from "@/utils/openOutside";
import type { Path } from "@/utils/paths";
import { showAppearance } from "./AppearanceSheet";

/**
 * One row of the page. The search treats two entries as the same if they share either their title
 * or what they open, and keeps the first, so an entry that repeats one of them can't be found
 * beside the earlier one.
 */
export interface MoreEntry {
  /**
   * A function, so that the text is read from `S` when the entry is shown or searched, not once
   * when this module loads.
   */
  readonly title: () => string;
  readonly icon: Icon;
  /** A page of the app, or a function that opens a sheet or the browser. */
  readonly opens: Path | ((services: Services) => unknown);
  /**
   * Without an audience the entry is for everybody. `entry` always sets this key, if need be to
   * undefined, which is why the type names undefined as well.
   */
  readonly isFor?: Audience | undefined;
  /** Listed only in the search, because another page already leads there. */
  readonly isDeeper?: boolean;
}

/**
 * A heading with its entries. The search matches a typed word against the entry's title and the
 * group's title together, so typing the name of a group finds all of its entries that the viewer
 * may see.
 */
export interface MoreGroup {
  readonly title: () => string;
  /**
   * A CSS value that refers to a variable of the theme, so it follows the theme instead of fixing
   * a colour here.
   */
  readonly color: string;
  readonly entries: readonly MoreEntry[];
}

/**
 * Leaves `isDeeper` unset, which counts as false, so the entry is listed on the page as well as in
 * the search.
 */
const entry = (
  title: () => string,
  icon: Icon,
  opens: MoreEntry["opens"],
  isFor?: MoreEntry["isFor"],
): MoreEntry => ({ title, icon, opens, isFor });

/**
 * Takes its parameters from `entry`, so the two can't drift apart when one is added. The flag
 * comes after the spread and therefore wins.
 */
const deeper = (...args: Parameters<typeof entry>): MoreEntry => ({ ...entry(...args), isDeeper: true });

/**
 * For a page that can already be reached from another one, use `deeper`, or it takes up a row in
 * the plain list. When the same page or title appears twice, the earlier one is what the search
 * shows.
 */
export const moreGroups: readonly MoreGroup[] = [
  {
    // Every entry here has an audience, so the whole group vanishes for a viewer who fits none of
    // them. A viewer who fits all gets four rows in the plain list, and People and Sites in
    // addition when searching.
    title: () => S.ksCompany,
    color: "var(--ks-accent)",
    entries: [
      entry(() => S.ksCompany, CompanyIcon, "/company", companyUsers),
      deeper(() => S.cpPeople, PeopleIcon, "/company/people", companyUsers),
      deeper(() => S.csTitle, CompanyIcon, "/company/sites", companyUsers),
      entry(() => S.ksPlanUsage, BillingIcon, "/billing", companyUsers),
      entry(() => S.ksMarketplace, MarketplaceIcon, "/marketplace", holdersOf("module.templates")),
      entry(() => S.ksDeveloper, DeveloperIcon, "/developer", holdersOf("module.apikeys", "module.webhooks")),
    ],
  },
  {
    // Mixes entries for everybody with restricted ones. A viewer who may neither control nor ask
    // the AI still sees four of the eight listed rows: quick controls, panels, services and
    // places. Voice control opens through a function instead of a path.
    title: () => S.ksControls,
    color: "var(--ks-success)",
    entries: [
      entry(() => S.ksQuickControls, QuickControlsIcon, "/quickControls"),
      entry(() => S.ksVoiceControl, VoiceControlIcon, openVoiceControl, whoMayControl),
      entry(() => S.ksAiVoice, AiVoiceIcon, "/aiVoice", whoMayAskAi),
      entry(() => S.ksNfcActions, NfcIcon, "/nfcActions", whoMayControl),
      entry(() => S.ksManualOverride, OverrideIcon, "/manualOverride", whoMayControl),
      entry(() => S.ksPanels, PanelsIcon, "/panels"),
      entry(() => S.ksServices, ServicesIcon, "/services"),
      entry(() => S.plTitle, PlacesIcon, "/places"),
      deeper(() => S.pvTitle, AddDeviceIcon, "/provisioningLanding"),
    ],
  },
  {
    // Insights has no audience, so this group stays even for a viewer who may not open the data
    // export.
    title: () => S.moreDataReports,
    color: "var(--ks-violet)",
    entries: [
      entry(() => S.ksInsights, InsightsIcon, "/insights"),
      entry(() => S.ksDataExport, DataExportIcon, "/dataExport", whoMayOpen("dataExport")),
    ],
  },
  {
    // No audience anywhere in this group, so it looks the same for every viewer.
    title: () => S.moreAlerts,
    color: "var(--ks-danger)",
    entries: [
      entry(() => S.ksAlarmEscalation, EscalationIcon, "/alarmEscalation"),
      entry(() => S.ksChangeLog, ChangeLogIcon, "/changeFeed"),
      entry(() => S.ksNotificationDelivery, NotificationDeliveryIcon, "/notificationDelivery"),
    ],
  },
  {
    // Firmware is tied to the right to control; integrations are not, so they keep the group in
    // place for the others.
    title: () => S.moreConnections,
    color: "var(--ks-teal)",
    entries: [
      entry(() => S.ksIntegrations, IntegrationsIcon, "/integrations"),
      entry(() => S.ksFirmwareOta, FirmwareIcon, "/ota", whoMayControl),
    ],
  },
  {
    // Language and password lead into pages of the profile, so they are only found by searching.
    // Appearance passes its function itself, which is then called with the services.
    title: () => S.moreSettingsTools,
    color: "var(--ks-accent)",
    entries: [
      entry(() => S.ksAppearance, AppearanceIcon, showAppearance),
      deeper(() => S.language, LanguageIcon, "/profile/edit"),
      deeper(() => S.changePassword, PasswordIcon, "/profile/changePassword"),
      entry(() => S.ksDnd, DndIcon, "/settings/doNotDisturb"),
      entry(() => S.ksWallDisplay, WallDisplayIcon, "/settings/wallDisplay"),
      entry(() => S.lckTitle, AppLockIcon, "/settings/appLock"),
      entry(() => S.ksTwoStep, TwoStepIcon, "/twoStep"),
      entry(() => S.ksPrivacy, PrivacyIcon, "/privacy"),
    ],
  },
  {
    // The audience of the shop ignores the viewer and looks at the app's settings instead: without
    // a configured address the entry isn't offered.
    title: () => S.moreHelp,
    color: "var(--ks-warning)",
    entries: [
      entry(() => S.supTitle, SupportIcon, "/support"),
      entry(
        () => S.ksShop,
        ShopIcon,
        () => openWebPage(settings.shopUrl),
        () => settings.shopUrl !== "",
      ),
      entry(() => S.appUpAbout, AboutIcon, "/about"),
    ],
  },
];
