// Made from the catalogs in messages/ by build/messages.ts: change those, then run it again.
import { texts } from "@/utils/locale/texts";

type Value = string | number;
type Fill1 = (a: Value) => string;
type Fill2 = (a: Value, b: Value) => string;
type Fill3 = (a: Value, b: Value, c: Value) => string;
type Fill4 = (a: Value, b: Value, c: Value, d: Value) => string;
type Fill5 = (a: Value, b: Value, c: Value, d: Value, e: Value) => string;
type Count1 = (count: number) => string;
type Count2 = (count: number, b: Value) => string;
/** The text in its parts, where each tag is what its function makes of the words inside. */
type Rich<Tag extends string> = <Part>(tags: Record<Tag, (words: string) => Part>) => (string | Part)[];

/** Every text that a person reads, in the current language: `S.cancel`, `S.updateTo(version)`. */
export const S = texts as unknown as Messages;

export interface Messages {
  /** Decrease */
  a11yDecrease: string;
  /** Filter */
  a11yFilter: string;
  /** Hide password */
  a11yHidePw: string;
  /** Icon {0} */
  a11yIcon: Fill1;
  /** Increase */
  a11yIncrease: string;
  /** More options */
  a11yMore: string;
  /** Next month */
  a11yNextMonth: string;
  /** Open in browser */
  a11yOpenBrowser: string;
  /** Previous month */
  a11yPrevMonth: string;
  /** Previous */
  a11yPrevious: string;
  /** Show password */
  a11yShowPw: string;
  /** Side panel */
  a11ySidePanel: string;
  /** Skip to content */
  a11ySkipToContent: string;
  /** Zoom in */
  a11yZoomIn: string;
  /** Zoom out */
  a11yZoomOut: string;
  /** Alarms */
  acAlarms: string;
  /** All */
  acAll: string;
  /** Automations */
  acAutomations: string;
  /** Online and offline */
  acConnections: string;
  /** Nothing has happened here yet */
  acEmpty: string;
  /** When a device is switched, an alarm goes off or an automation runs, it shows here. */
  acEmptyBody: string;
  /** That's everything */
  acEnd: string;
  /** {0, plural, one {{0} event like this} other {{0} events like this in a row}} */
  acFolded: Count1;
  /** Activity could not be loaded */
  acLoadFailed: string;
  /** Maintenance */
  acMaintenance: string;
  /** Who did what */
  acPeople: string;
  /** {0} failed */
  acRunFailed: Fill1;
  /** {0} ran */
  acRunOk: Fill1;
  /** {0} is running */
  acRunRunning: Fill1;
  /** {0} was stopped */
  acRunStopped: Fill1;
  /** Show each one */
  acShowEach: string;
  /** What happened, across all your devices */
  acSubtitle: string;
  /** Activity */
  acTitle: string;
  /** Today */
  acToday: string;
  /** Updates */
  acUpdates: string;
  /** Yesterday */
  acYesterday: string;
  /** Accept */
  accept: string;
  /** You must accept our privacy policy */
  acceptPrivacyPolicyMessage: string;
  /** You must accept our terms of use */
  acceptTermsOfUseMessage: string;
  /** Your account is activated */
  accountActivated: string;
  /** Congratulations! Your {0} account has been activated. Now you can login to your {0} space. */
  accountActivatedText: Fill1;
  /** Are you sure? You are going to delete your {0} account. */
  accountDeletionDialogBody: Fill1;
  /** Acknowledge */
  acknowledge: string;
  /** Acknowledged */
  acknowledged: string;
  /** Action data */
  actionData: string;
  /** Failure */
  actionStatusFailure: string;
  /** Success */
  actionStatusSuccess: string;
  /** Activated */
  actionTypeActivated: string;
  /** Added */
  actionTypeAdded: string;
  /** Added comment */
  actionTypeAddedComment: string;
  /** Acknowledged */
  actionTypeAlarmAck: string;
  /** Alarm assigned */
  actionTypeAlarmAssigned: string;
  /** Cleared */
  actionTypeAlarmClear: string;
  /** Alarm deleted */
  actionTypeAlarmDelete: string;
  /** Alarm unassigned */
  actionTypeAlarmUnassigned: string;
  /** Assigned from tenant */
  actionTypeAssignedFromTenant: string;
  /** Assigned to customer */
  actionTypeAssignedToCustomer: string;
  /** Assigned to edge */
  actionTypeAssignedToEdge: string;
  /** Assigned to tenant */
  actionTypeAssignedToTenant: string;
  /** Attributes deleted */
  actionTypeAttributesDeleted: string;
  /** Attributes read */
  actionTypeAttributesRead: string;
  /** Attributes updated */
  actionTypeAttributesUpdated: string;
  /** Credentials read */
  actionTypeCredentialsRead: string;
  /** Credentials updated */
  actionTypeCredentialsUpdated: string;
  /** Deleted */
  actionTypeDeleted: string;
  /** Deleted comment */
  actionTypeDeletedComment: string;
  /** Lockout */
  actionTypeLockout: string;
  /** Login */
  actionTypeLogin: string;
  /** Logout */
  actionTypeLogout: string;
  /** Device provisioning was failed */
  actionTypeProvisionFailure: string;
  /** Device provisioned */
  actionTypeProvisionSuccess: string;
  /** Relation updated */
  actionTypeRelationAddOrUpdate: string;
  /** Relation deleted */
  actionTypeRelationDeleted: string;
  /** All relation deleted */
  actionTypeRelationsDeleted: string;
  /** RPC call */
  actionTypeRpcCall: string;
  /** SMS sent */
  actionTypeSmsSent: string;
  /** Suspended */
  actionTypeSuspended: string;
  /** Telemetry deleted */
  actionTypeTimeseriesDeleted: string;
  /** Telemetry updated */
  actionTypeTimeseriesUpdated: string;
  /** Unassigned from customer */
  actionTypeUnassignedFromCustomer: string;
  /** Unassigned from edge */
  actionTypeUnassignedFromEdge: string;
  /** Updated */
  actionTypeUpdated: string;
  /** Updated comment */
  actionTypeUpdatedComment: string;
  /** Activating account... */
  activatingAccount: string;
  /** Your account is being activated. Please wait... */
  activatingAccountText: string;
  /** Active */
  active: string;
  /** Activity */
  activity: string;
  /** Add a comment... */
  addCommentMessage: string;
  /** Add verification method */
  addVerificationMethod: string;
  /** Address */
  address: string;
  /** Address 2 */
  address2: string;
  /** Admin settings */
  adminSettings: string;
  /** Add something to do */
  aeAddAction: string;
  /** Add a condition */
  aeAddCondition: string;
  /** Output {0} (analog) to {1}% */
  aeAnalogTo: Fill2;
  /** Between */
  aeBetween: string;
  /** Choose a scene */
  aeChooseScene: string;
  /** Comparison */
  aeComparison: string;
  /** Wait before running again */
  aeCooldown: string;
  /** Device */
  aeDevice: string;
  /** Device reading */
  aeDeviceState: string;
  /** Edit automation */
  aeEdit: string;
  /** Comes into the area */
  aeEnter: string;
  /** When */
  aeEvent: string;
  /** Flag {0}: {1} */
  aeFlagTo: Fill2;
  /** For */
  aeFor: string;
  /** This phone reports where it is, and that sets it off. */
  aeGeofenceNote: string;
  /** This automation no longer exists */
  aeGone: string;
  /** Daytime */
  aeIsDay: string;
  /** {0, plural, one {{0} more cannot be changed here. It stays as it is.} other {{0} more cannot be changed here. They stay as they are.}} */
  aeKept: Count1;
  /** Analog */
  aeKindAnalog: string;
  /** Flag */
  aeKindFlag: string;
  /** Notify */
  aeKindNotify: string;
  /** Output */
  aeKindOutput: string;
  /** Run scene */
  aeKindScene: string;
  /** Siren */
  aeKindSiren: string;
  /** Wait */
  aeKindWait: string;
  /** Latitude */
  aeLatitude: string;
  /** Leaves the area */
  aeLeave: string;
  /** Location */
  aeLocation: string;
  /** Longitude */
  aeLongitude: string;
  /** Message (if you want one) */
  aeMessage: string;
  /** Add at least one thing for it to do */
  aeNeedAction: string;
  /** A wait must be 1 to 3600 seconds */
  aeNeedDelay: string;
  /** Choose a device and a reading */
  aeNeedDeviceKey: string;
  /** Set a location */
  aeNeedLocation: string;
  /** Give it a name */
  aeNeedName: string;
  /** Choose a scene for every "Run scene" */
  aeNeedScene: string;
  /** Choose a device for every device-reading condition */
  aeNeedStateDevice: string;
  /** Give every notification a title */
  aeNeedTitle: string;
  /** New automation */
  aeNew: string;
  /** Add one or more things for it to do. */
  aeNoActions: string;
  /** No conditions: it runs every time it is set off. Add a time window, or a device reading it must have (for example only while "tank_ok == 1"). */
  aeNoConditions: string;
  /** The location could not be found */
  aeNoLocation: string;
  /** Location permission was not given */
  aeNoPermission: string;
  /** No scenes yet. Make one on the Scenes tab first. */
  aeNoScenes: string;
  /** Earlier or later (minutes) */
  aeOffset: string;
  /** Only if… ({0}) */
  aeOnlyIf: Fill1;
  /** Output {0}: {1} */
  aeOutputTo: Fill2;
  /** Rain */
  aePrecipitation: string;
  /** Radius */
  aeRadius: string;
  /** Reading (telemetry key) */
  aeReading: string;
  /** Repeat on (none chosen = every day) */
  aeRepeat: string;
  /** Run once at */
  aeRunOnceAt: string;
  /** Save automation */
  aeSave: string;
  /** Not saved: {0} */
  aeSaveFailed: Fill1;
  /** Saving… */
  aeSaving: string;
  /** Scene */
  aeScene: string;
  /** Schedule */
  aeSchedule: string;
  /** {0} seconds */
  aeSeconds: Fill1;
  /** Siren: sound for {0} s */
  aeSirenFor: Fill1;
  /** Siren: stop */
  aeSirenStop: string;
  /** Sound */
  aeSound: string;
  /** Stop */
  aeStop: string;
  /** Sun */
  aeSun: string;
  /** Sunrise */
  aeSunrise: string;
  /** Sunset */
  aeSunset: string;
  /** Then do ({0}) */
  aeThen: Fill1;
  /** Time */
  aeTime: string;
  /** Time window */
  aeTimeWindow: string;
  /** Timer */
  aeTimer: string;
  /** Title */
  aeTitle: string;
  /** When the phone */
  aeTriggerOn: string;
  /** Use my location */
  aeUseMyLocation: string;
  /** Value */
  aeValue: string;
  /** Weather */
  aeWeather: string;
  /** When… */
  aeWhen: string;
  /** Wind */
  aeWind: string;
  /** and */
  aedAnd: string;
  /** Ai model */
  aiModel: string;
  /** Auto (device language) */
  aivAuto: string;
  /** Choose a device to control */
  aivChooseDevice: string;
  /** Done. */
  aivDone: string;
  /** End the conversation */
  aivEnd: string;
  /** The speech engine is not responding. Check that Google Speech Services is turned on (Settings → Apps → Default apps → Digital assistant / Voice input) and try again. */
  aivEngineStuck: string;
  /** Assistant language */
  aivLanguage: string;
  /** The AI plan limit was reached. Try again later or upgrade the plan. */
  aivLimit: string;
  /** Listening… */
  aivListening: string;
  /** Loading the offline model… */
  aivLoadingModel: string;
  /** Microphone permission is needed. */
  aivMicNeeded: string;
  /** No devices on this account. */
  aivNoDevices: string;
  /** The offline model is not available, so Google is used for now. */
  aivNoOfflineModel: string;
  /** Speech recognition is not available. Allow this app to use the microphone, make sure Google Speech Services is installed and turned on, then tap me to try again. */
  aivNoStt: string;
  /** The AI assistant is not turned on for your account, or your session needs a refresh. Ask your admin to turn on an AI plan, or sign out and back in. */
  aivNotEnabled: string;
  /** Offline models: English and Hindi (~40 MB, downloaded once). Other languages use Google. */
  aivOfflineModels: string;
  /** On-device (offline) */
  aivOnDevice: string;
  /** Preparing the offline model… */
  aivPreparingModel: string;
  /** The assistant had a problem ({0}). */
  aivProblem: Fill1;
  /** The assistant had a problem ({0}): {1} */
  aivProblemMsg: Fill2;
  /** Say something, e.g. “turn on the office light”. */
  aivSaySomething: string;
  /** Speaking; tap to interrupt */
  aivSpeaking: string;
  /** Speak; it answers and acts */
  aivSubtitle: string;
  /** Tap me to talk */
  aivTapToTalk: string;
  /** Thinking… */
  aivThinking: string;
  /** AI voice */
  aivTitle: string;
  /** I could not reach the assistant. Check your internet connection and that {0} can be reached. */
  aivUnreachable: Fill1;
  /** Which device should I control? */
  aivWhichDevice: string;
  /** 15 min */
  al15m: string;
  /** 1 day */
  al1d: string;
  /** 1 hour */
  al1h: string;
  /** 1 week */
  al1w: string;
  /** 4 hours */
  al4h: string;
  /** Add note */
  alAddNote: string;
  /** All clear */
  alAllClear: string;
  /** No active alarms. New ones appear here as they are raised. */
  alAllClearBody: string;
  /** Any severity */
  alAnySeverity: string;
  /** Assign */
  alAssign: string;
  /** Assigned */
  alAssigned: string;
  /** Raised by hand */
  alByHand: string;
  /** Raised by hand by {0} */
  alByHandBy: Fill1;
  /** Raised by the rule “{0}” */
  alByRule: Fill1;
  /** Clear */
  alClear: string;
  /** Clear search */
  alClearSearch: string;
  /** Cleared */
  alCleared: string;
  /** {0} d ago */
  alDAgo: Fill1;
  /** Due {0} */
  alDue: Fill1;
  /** Due date (optional) */
  alDueOptional: string;
  /** due {0} */
  alDueShort: Fill1;
  /** Every site */
  alEverySite: string;
  /** This alert no longer exists. It may have been cleared and removed. */
  alGone: string;
  /** {0} h ago */
  alHAgo: Fill1;
  /** High */
  alHigh: string;
  /** History */
  alHistory: string;
  /** How urgent */
  alHowUrgent: string;
  /** just now */
  alJustNow: string;
  /** Alarms could not be loaded. */
  alLoadFailed: string;
  /** Loading… */
  alLoading: string;
  /** Low */
  alLow: string;
  /** {0} min ago */
  alMinAgo: Fill1;
  /** Mine */
  alMine: string;
  /** Need attention */
  alNeedAttention: string;
  /** No alarms match */
  alNoMatch: string;
  /** Nothing fits these filters. */
  alNoMatchBody: string;
  /** Nobody */
  alNobody: string;
  /** Normal */
  alNormal: string;
  /** Not acknowledged. */
  alNotAcked: string;
  /** Not cleared. */
  alNotCleared: string;
  /** Not done. Try again. */
  alNotDone: string;
  /** Alarms not loaded */
  alNotLoaded: string;
  /** Note added */
  alNoteAdded: string;
  /** Add a note — what you found, what you did */
  alNoteHint: string;
  /** Nothing recorded yet. */
  alNothingYet: string;
  /** {0} of {1} */
  alOfTotal: Fill2;
  /** Off the shelf */
  alOffShelf: string;
  /** The alarm could not be loaded. */
  alOneNotLoaded: string;
  /** Alarm not loaded */
  alOneNotLoadedTitle: string;
  /** Alarm */
  alOneTitle: string;
  /** The people could not be loaded. */
  alPeopleFailed: string;
  /** Raise */
  alRaise: string;
  /** Raise a work order */
  alRaiseWo: string;
  /** On the maintenance board of the site the device is on, linked to this alarm. */
  alRaiseWoBody: string;
  /** Raise work order */
  alRaiseWoBtn: string;
  /** Raised {0} times */
  alRaisedTimes: Fill1;
  /** Alarm raised: {0} */
  alRaisedToast: Fill1;
  /** {0}, limit: {1} */
  alReadingLimit: Fill2;
  /** {0} read {1}, past the line at {2}. */
  alReadingPast: Fill3;
  /** {0} read {1}. */
  alReadingValue: Fill2;
  /** Responsible: {0} */
  alResponsible: Fill1;
  /** Search alarm or device */
  alSearchHint: string;
  /** Choose an alarm to see it here */
  alSelectOne: string;
  /** Nothing on the shelf */
  alShelfEmpty: string;
  /** Shelve an alarm to stop hearing about it for a while. It comes back by itself. */
  alShelfEmptyBody: string;
  /** Shelve */
  alShelve: string;
  /** It stays in the list. Nobody is told about it and its escalation waits until it comes back by itself. */
  alShelveBody: string;
  /** Shelve this alarm */
  alShelveTitle: string;
  /** Shelved */
  alShelved: string;
  /** Shelved {0} by {1}. Nobody is told about it and its escalation waits. */
  alShelvedBy: Fill2;
  /** Shelved */
  alShelvedDone: string;
  /** Shelved {0}. Nobody is told about it and its escalation waits. */
  alShelvedNoBy: Fill1;
  /** Shelved {0} */
  alShelvedUntil: Fill1;
  /** Site */
  alSite: string;
  /** Newest first */
  alSortNewest: string;
  /** Most severe first */
  alSortSeverity: string;
  /** {0} d */
  alSpanD: Fill1;
  /** {0} d {1} h */
  alSpanDH: Fill2;
  /** {0} h */
  alSpanH: Fill1;
  /** {0} h {1} min */
  alSpanHM: Fill2;
  /** {0} min */
  alSpanM: Fill1;
  /** Started {0} · active for {1} */
  alStartedActive: Fill2;
  /** Started {0} · lasted {1} */
  alStartedLasted: Fill2;
  /** Acknowledged */
  alStateAcked: string;
  /** Cleared */
  alStateCleared: string;
  /** Cleared, never acknowledged */
  alStateClearedNoAck: string;
  /** {0} · for {1} */
  alStateFor: Fill2;
  /** {0} · lasted {1} */
  alStateLasted: Fill2;
  /** Needs attention */
  alStateNeeds: string;
  /** {0} active · {1} need attention */
  alSummary: Fill2;
  /** The reading */
  alTheReading: string;
  /** This device only · {0} in all */
  alThisDevice: Fill1;
  /** {0}: {1} */
  alTileLabel: Fill2;
  /** loading */
  alTileLoading: string;
  /** Alarms · {0} */
  alTitleDevice: Fill1;
  /** today {0} */
  alToday: Fill1;
  /** under a minute */
  alUnderMinute: string;
  /** Take off the shelf */
  alUnshelve: string;
  /** until {0} */
  alUntil: Fill1;
  /** until {0} {1} */
  alUntilDay: Fill2;
  /** Updated {0} */
  alUpdated: Fill1;
  /** Urgent */
  alUrgent: string;
  /** What needs doing */
  alWhatNeedsDoing: string;
  /** What to do */
  alWhatToDo: string;
  /** Who is responsible */
  alWhoResponsible: string;
  /** Why (optional) */
  alWhy: string;
  /** Technician on the way */
  alWhyHint: string;
  /** Why it was raised */
  alWhyRaised: string;
  /** Cancelled */
  alWoCancelled: string;
  /** Done */
  alWoDone: string;
  /** In progress */
  alWoInProgress: string;
  /** Open */
  alWoOpen: string;
  /** Work order raised */
  alWoRaised: string;
  /** Work order */
  alWorkOrder: string;
  /** {0} on {1} */
  alWorkOrderOn: Fill2;
  /** Work orders */
  alWorkOrders: string;
  /** The alarm was not acknowledged. Check the connection and try again. */
  alarmAckFailed: string;
  /** Acknowledge this alarm? */
  alarmAcknowledgeText: string;
  /** Acknowledge alarm */
  alarmAcknowledgeTitle: string;
  /** The alarm was not cleared. Check the connection and try again. */
  alarmClearFailed: string;
  /** Clear this alarm? */
  alarmClearText: string;
  /** Clear alarm */
  alarmClearTitle: string;
  /** Alarm severities */
  alarmSeverityList: string;
  /** Alarm statuses */
  alarmStatusList: string;
  /** Alarm type list */
  alarmTypeList: string;
  /** Alarm types */
  alarmTypes: string;
  /** {0, plural, one {Alarm} other {Alarms}} */
  alarms: Count1;
  /** All */
  all: string;
  /** All devices */
  allDevices: string;
  /** Allow access */
  allowAccess: string;
  /** Already have an account? */
  alreadyHaveAnAccount: string;
  /** The request held no data. */
  anEmptyRequestDataReceived: string;
  /** Any type */
  anyType: string;
  /** Api key */
  apiKey: string;
  /** API usage state */
  apiUsageState: string;
  /** Kestrin */
  appTitle: string;
  /** About */
  appUpAbout: string;
  /** App ID */
  appUpAppId: string;
  /** Version {0} is ready */
  appUpAvailable: Fill1;
  /** Check for updates */
  appUpCheck: string;
  /** Check again */
  appUpCheckAgain: string;
  /** Could not check for updates. Try again. */
  appUpCheckFailed: string;
  /** Checking… */
  appUpChecking: string;
  /** Copy details */
  appUpCopyDetails: string;
  /** Version, phone and server, for support */
  appUpCopyDetailsHint: string;
  /** Your sign-in and settings stay as they are. */
  appUpKeeps: string;
  /** Later */
  appUpLater: string;
  /** You have the latest version */
  appUpLatest: string;
  /** Licences */
  appUpLicences: string;
  /** The app store could not be opened on this phone. */
  appUpNoStore: string;
  /** Phone */
  appUpPhone: string;
  /** Rate this app */
  appUpRate: string;
  /** Tell others what you think of it, in the store */
  appUpRateHint: string;
  /** An update is ready */
  appUpReadyTitle: string;
  /** Version {0} of the app no longer works. Update it to keep using your devices. */
  appUpRequiredBody: Fill1;
  /** Update the app to go on */
  appUpRequiredTitle: string;
  /** Server */
  appUpServer: string;
  /** Version {0} ({1}) */
  appUpVersion: Fill2;
  /** What's new */
  appUpWhatsNew: string;
  /** What's new in {0} */
  appUpWhatsNewIn: Fill1;
  /** Apply changes */
  applyChanges: string;
  /** Home shows your devices, groups and scenes instead of the dashboards */
  aprControlHomeSub: string;
  /** Dark */
  aprDark: string;
  /** Easier on the eyes at night */
  aprDarkSub: string;
  /** Home screen */
  aprHomeScreen: string;
  /** Light */
  aprLight: string;
  /** Clear in bright surroundings */
  aprLightSub: string;
  /** System */
  aprSystem: string;
  /** Same as this phone */
  aprSystemSub: string;
  /** This phone is a wall display, so Home shows the control panel */
  aprWallOn: string;
  /** Are you sure? */
  areYouSure: string;
  /** Are you sure you want to deactivate {0}? */
  areYouSureYouWantToDeactivate: Fill1;
  /** Are you sure you want to exit? */
  areYouSureYouWantToExit: string;
  /** {0, plural, one {{0} asset} other {{0} assets}} */
  asCount: Count1;
  /** No assets yet */
  asNone: string;
  /** Approve */
  ascApprove: string;
  /** Approved. The device signs them in now. */
  ascApproved: string;
  /** Sign-in code */
  ascCode: string;
  /** Type this code on the device’s own web page. */
  ascCodeHint: string;
  /** It is for this request only, while the device waits: up to 5 minutes from when it was made. */
  ascCodeValid: string;
  /** Copy code */
  ascCopy: string;
  /** Decline */
  ascDecline: string;
  /** Declined. Nobody was signed in. */
  ascDeclined: string;
  /** Get a sign-in code */
  ascGet: string;
  /** Get code */
  ascGetCode: string;
  /** Getting the code… */
  ascGetting: string;
  /** Link the device */
  ascLink: string;
  /** The KESTRIN server could not be reached. */
  ascNoServer: string;
  /** KESTRIN has no record of which hardware this device is, so its administrator sign-ins cannot be approved here yet. */
  ascNotLinked: string;
  /** Approve it only if you know who is asking. */
  ascOnlyIfKnown: string;
  /** Request code shown by the device */
  ascRequestLabel: string;
  /** The server answered {0}. */
  ascServerSaid: Fill1;
  /** Somebody is waiting to sign in as the device’s administrator */
  ascWaiting: string;
  /** Where */
  ascWhere: string;
  /** On the device’s own web page, from {0}. */
  ascWhereFrom: Fill1;
  /** Asset */
  asset: string;
  /** Asset name */
  assetName: string;
  /** Asset profile */
  assetProfile: string;
  /** Assets */
  assets: string;
  /** Assigned to customer */
  assignedToCustomer: string;
  /** Assigned to me */
  assignedToMe: string;
  /** Assignee */
  assignee: string;
  /** Asset details */
  astDetails: string;
  /** {0, plural, one {{0} action} other {{0} actions}} */
  auActions: Count1;
  /** {0} active · runs 24/7 */
  auActive: Fill1;
  /** At sunrise */
  auAtSunrise: string;
  /** At sunset */
  auAtSunset: string;
  /** Couldn't reach the automation service */
  auCantReach: string;
  /** Couldn't update */
  auCantUpdate: string;
  /** “{0}” will be removed. */
  auDeleteBody: Fill1;
  /** Delete automation? */
  auDeleteTitle: string;
  /** Describe it */
  auDescribe: string;
  /** Draft it */
  auDescribeGo: string;
  /** Turn the pump off if the tank is full after 10 pm */
  auDescribeHint: string;
  /** You check it before it is saved. Uses AI credits. */
  auDescribeNote: string;
  /** Describe the automation */
  auDescribeTitle: string;
  /** Assumed: {0} */
  auDraftAssumed: Fill1;
  /** To decide: {0} */
  auDraftDecide: Fill1;
  /** Could not draft it */
  auDraftFailed: string;
  /** To fix: {0} */
  auDraftFix: Fill1;
  /** It could not make an automation from that. Try saying what should set it off. */
  auDraftNone: string;
  /** Save it */
  auDraftSave: string;
  /** Saved: {0} */
  auDraftSaved: Fill1;
  /** {0} h */
  auDurH: Fill1;
  /** {0} min */
  auDurM: Fill1;
  /** {0} s */
  auDurS: Fill1;
  /** Every day */
  auEveryDay: string;
  /** This automation branches or waits. Change it in the Automation Studio in Rivered; here you can turn it on and off, and run it. */
  auFlowBody: string;
  /** Built in the Automation Studio */
  auFlowTitle: string;
  /** New automation */
  auNew: string;
  /** No automations yet */
  auNone: string;
  /** Tap “New automation” to create one */
  auNoneHint: string;
  /** Once at {0} */
  auOnceAt: Fill1;
  /** Open in Rivered */
  auOpenStudio: string;
  /** Your plan allows up to {0} automations. Upgrade to add more. */
  auPlanLimit: Fill1;
  /** “{0}” ran */
  auRan: Fill1;
  /** Run */
  auRun: string;
  /** Run failed */
  auRunFailed: string;
  /** Running “{0}”… */
  auRunning: Fill1;
  /** Arm {0}: {1} */
  auStepArm: Fill2;
  /** Disarm {0} */
  auStepDisarm: Fill1;
  /** If its condition holds: */
  auStepIf: string;
  /** Notify: {0} */
  auStepNotify: Fill1;
  /** {0}: output {1} off */
  auStepOff: Fill2;
  /** {0}: output {1} on */
  auStepOn: Fill2;
  /** Otherwise: */
  auStepOtherwise: string;
  /** {0, plural, one {Once:} other {{0} times:}} */
  auStepRepeat: Count1;
  /** Run the scene {0} */
  auStepScene: Fill1;
  /** {0}: set to {1}% */
  auStepSetpoint: Fill2;
  /** {0}: siren */
  auStepSiren: Fill1;
  /** Stop */
  auStepStop: string;
  /** Wait {0} */
  auStepWait: Fill1;
  /** Wait until its condition holds (at most {0}) */
  auStepWaitUntil: Fill1;
  /** {0, plural, one {{0} step} other {{0} steps}} */
  auSteps: Count1;
  /** This time is over, so it will not run. Choose a new one. */
  auTimeOver: string;
  /** Timer */
  auTimer: string;
  /** Automations */
  auTitle: string;
  /** {0} of {1} used · runs 24/7 */
  auUsedOf: Fill2;
  /** When {0} */
  auWhen: Fill1;
  /** When the alarm goes off */
  auWhenAlarm: string;
  /** When the home is armed */
  auWhenArmed: string;
  /** When someone arrives */
  auWhenArrive: string;
  /** When the home is disarmed */
  auWhenDisarmed: string;
  /** When the alarm starts counting down */
  auWhenEntry: string;
  /** When the first person comes home */
  auWhenFirst: string;
  /** When the last person leaves */
  auWhenLast: string;
  /** When someone leaves */
  auWhenLeave: string;
  /** When my phone arrives or leaves */
  auWhenMyPhone: string;
  /** When the weather changes */
  auWhenWeather: string;
  /** {0, plural, one {{0} recent action} other {{0} recent actions}} */
  audCount: Count1;
  /** {0}+ recent actions */
  audCountMore: Fill1;
  /** Could not load the audit logs */
  audLoadFailed: string;
  /** Could not load more audit logs */
  audMoreFailed: string;
  /** No audit logs match “{0}” */
  audNoMatch: Fill1;
  /** No audit logs */
  audNone: string;
  /** Search audit logs */
  audSearch: string;
  /** Audit logs */
  audTitle: string;
  /** Audit log details */
  auditLogDetails: string;
  /** Audit logs */
  auditLogs: string;
  /** Auto */
  autoUnitSystem: string;
  /** Alarms here */
  avAlarmsHere: string;
  /** Alert me */
  avAlertMe: string;
  /** All clear */
  avAllClear: string;
  /** Apply */
  avApply: string;
  /** As designed */
  avAsDesigned: string;
  /** Automatic */
  avAuto: string;
  /** Average */
  avAvg: string;
  /** (empty) */
  avBandEmpty: string;
  /** Bind a text channel */
  avBindText: string;
  /** Devices on this dashboard */
  avBoundDevices: string;
  /** Automation: {0} */
  avByAutomation: Fill1;
  /** Change */
  avChange: string;
  /** Changes here */
  avChangesHere: string;
  /** Chart options */
  avChartOptions: string;
  /** Clear console */
  avClearConsole: string;
  /** Clear view */
  avClearView: string;
  /** Close */
  avCloseCover: string;
  /** Cloudy */
  avCloudy: string;
  /** Name */
  avColName: string;
  /** Trend */
  avColTrend: string;
  /** Updated */
  avColUpdated: string;
  /** Value */
  avColValue: string;
  /** Combine readings by */
  avCombine: string;
  /** Command */
  avCommand: string;
  /** Compare with the period before */
  avCompareBefore: string;
  /** Send this command to {0}? */
  avConfirmSend: Fill1;
  /** Type a command and send it to the device. Tap one you sent to use it again. */
  avConsoleHint: string;
  /** This console is not set up to send commands. */
  avConsoleOff: string;
  /** Copied */
  avCopied: string;
  /** Copy as CSV */
  avCopyCsv: string;
  /** Copy JSON */
  avCopyJson: string;
  /** Copy log */
  avCopyLog: string;
  /** Copy message */
  avCopyMessage: string;
  /** Custom range */
  avCustomRange: string;
  /** Done */
  avDone: string;
  /** {0}d {1}h */
  avDurDH: Fill2;
  /** {0}h {1}m */
  avDurHM: Fill2;
  /** {0}m */
  avDurM: Fill1;
  /** {0}s */
  avDurS: Fill1;
  /** Earlier */
  avEarlier: string;
  /** E */
  avEast: string;
  /** This zone has no widgets yet. */
  avEmptyZone: string;
  /** 1 day */
  avEveryDay: string;
  /** 1 hour */
  avEveryHour: string;
  /** Every reading */
  avEveryReading: string;
  /** Export as CSV */
  avExportCsv: string;
  /** Filter lines */
  avFilterLines: string;
  /** Filter… */
  avFilterPlaceholder: string;
  /** Find a widget */
  avFind: string;
  /** Firmware {0} */
  avFirmware: Fill1;
  /** Follow new lines */
  avFollowLines: string;
  /** From */
  avFrom: string;
  /** Fullscreen */
  avFullscreen: string;
  /** GPS fix */
  avGpsFix: string;
  /** No GPS fix */
  avGpsNoFix: string;
  /** History */
  avHistory: string;
  /** The history could not be loaded. */
  avHistoryFailed: string;
  /** Hold to run */
  avHoldToRun: string;
  /** Colour */
  avHue: string;
  /** in alarm */
  avInAlarm: string;
  /** {0} km/h */
  avKmh: Fill1;
  /** {0, plural, one {Last day} other {Last {0} days}} */
  avLastDays: Count1;
  /** Last {0} h */
  avLastHours: Fill1;
  /** Last month */
  avLastMonth: string;
  /** Last seen {0} */
  avLastSeen: Fill1;
  /** Last week */
  avLastWeek: string;
  /** Later */
  avLater: string;
  /** Leave full screen */
  avLeaveFullscreen: string;
  /** Debug */
  avLevelDebug: string;
  /** Errors */
  avLevelError: string;
  /** Info */
  avLevelInfo: string;
  /** Warnings */
  avLevelWarn: string;
  /** {0} of {1} */
  avLinesShown: Fill2;
  /** {0, plural, one {1 machine} other {{0} machines}} */
  avMachines: Count1;
  /** Max */
  avMax: string;
  /** Mean {0} · last {1} h */
  avMeanLast: Fill2;
  /** Min */
  avMin: string;
  /** App draws own designs. This dashboard has none yet, so it opens in the standard view. */
  avNeedsDesign: string;
  /** Only the newest {0} readings are included. Choose a shorter time for the rest. */
  avNewestOnly: Fill1;
  /** No active alarms */
  avNoActiveAlarms: string;
  /** No camera address is set for this tile. */
  avNoCamera: string;
  /** Not linked to a device */
  avNoDevice: string;
  /** No web page is set for this tile. */
  avNoEmbed: string;
  /** Nothing written here yet. */
  avNoHtml: string;
  /** No image */
  avNoImage: string;
  /** No lines match the filter. */
  avNoLinesMatch: string;
  /** No message yet */
  avNoMessage: string;
  /** No choices set in the design */
  avNoOptions: string;
  /** No picture from the camera */
  avNoPicture: string;
  /** No places are pinned on this map yet. */
  avNoPins: string;
  /** No text is set for this QR code. */
  avNoQr: string;
  /** No readings in this time yet. */
  avNoReadings: string;
  /** No reply: the device is offline, or the command timed out. */
  avNoReply: string;
  /** No machines are listed on this tile yet. */
  avNoRows: string;
  /** No widgets match. */
  avNoWidgetsFound: string;
  /** N */
  avNorth: string;
  /** The device did not accept it */
  avNotAccepted: string;
  /** not JSON */
  avNotJson: string;
  /** The design did not load. */
  avNotLoaded: string;
  /** The two are not the same */
  avNotSame: string;
  /** Nothing reported */
  avNothingReported: string;
  /** Nothing received yet */
  avNothingYet: string;
  /** Now {0} */
  avNowAt: Fill1;
  /** of the time */
  avOfTheTime: string;
  /** On for */
  avOnFor: string;
  /** One value every */
  avOneValueEvery: string;
  /** Open in the app view */
  avOpenApp: string;
  /** Open */
  avOpenCover: string;
  /** Open device */
  avOpenDevice: string;
  /** Open full screen */
  avOpenFull: string;
  /** Open as own design */
  avOpenOwn: string;
  /** Open */
  avOpenZone: string;
  /** This dashboard */
  avOptThis: string;
  /** Tools */
  avOptTools: string;
  /** View */
  avOptView: string;
  /** Options */
  avOptions: string;
  /** Password */
  avPassword: string;
  /** Pause */
  avPause: string;
  /** Pause refreshing */
  avPauseRefresh: string;
  /** Live readings are paused */
  avPausedNote: string;
  /** PIN */
  avPin: string;
  /** Previous period */
  avPreviousPeriod: string;
  /** QR code */
  avQr: string;
  /** {0} not reporting */
  avQuiet: Fill1;
  /** Rainy */
  avRainy: string;
  /** {0} of {1} {2} */
  avRaisedOf: Fill3;
  /** From {0} to {1} */
  avRangeHint: Fill2;
  /** Readings */
  avReadings: string;
  /** {0, plural, one {1 reading} other {{0} readings}} */
  avReadingsCount: Count1;
  /** Refresh now */
  avRefreshNow: string;
  /** {0} of {1} reporting */
  avReportingOf: Fill2;
  /** Reset */
  avReset: string;
  /** Resume */
  avResume: string;
  /** Resume refreshing */
  avResumeRefresh: string;
  /** Ringing */
  avRinging: string;
  /** The same again */
  avSameAgain: string;
  /** {0, plural, one {{0} satellite} other {{0} satellites}} */
  avSats: Count1;
  /** Schedule this */
  avScheduleThis: string;
  /** Send */
  avSend: string;
  /** Send command */
  avSendCommand: string;
  /** Sent */
  avSentOk: string;
  /** Show limits */
  avShowLimits: string;
  /** Show more */
  avShowMore: string;
  /** Signal {0} */
  avSignal: Fill1;
  /** Snowy */
  avSnowy: string;
  /** S */
  avSouth: string;
  /** Stop */
  avStopCover: string;
  /** Sunny */
  avSunny: string;
  /** Switched on */
  avSwitchedOn: string;
  /** This month */
  avThisMonth: string;
  /** This week */
  avThisWeek: string;
  /** Time range */
  avTimeRange: string;
  /** {0, plural, one {1 time} other {{0} times}} */
  avTimes: Count1;
  /** To */
  avTo: string;
  /** Today */
  avToday: string;
  /** This design is newer than this app, so it opens as the own design. Update the app to see it here. */
  avTooNew: string;
  /** At least {0} characters */
  avTooShort: Fill1;
  /** Total */
  avTotal: string;
  /** Turned off */
  avTurnedOff: string;
  /** Turned on */
  avTurnedOn: string;
  /** Type here */
  avTypeHere: string;
  /** Set {0} */
  avTypeValue: Fill1;
  /** Up {0} */
  avUptime: Fill1;
  /** View as another device */
  avViewAs: string;
  /** Waiting for the device to log something… */
  avWaitingLog: string;
  /** W */
  avWest: string;
  /** Yesterday */
  avYesterday: string;
  /** ALARM */
  avsAlarm: string;
  /** CLEAR */
  avsClear: string;
  /** CLOSED */
  avsClosed: string;
  /** COOL */
  avsCool: string;
  /** DETECT */
  avsDetect: string;
  /** dry */
  avsDry: string;
  /** FLOW */
  avsFlow: string;
  /** GEN */
  avsGen: string;
  /** HEATING */
  avsHeating: string;
  /** HIGH */
  avsHigh: string;
  /** IDLE */
  avsIdle: string;
  /** INSIDE */
  avsInside: string;
  /** LEAK! */
  avsLeak: string;
  /** LIVE */
  avsLive: string;
  /** LOCKED */
  avsLocked: string;
  /** LOW */
  avsLow: string;
  /** MIX */
  avsMix: string;
  /** MOTION */
  avsMotion: string;
  /** MOVING */
  avsMoving: string;
  /** normal */
  avsNormal: string;
  /** OPEN */
  avsOpen: string;
  /** OUTSIDE */
  avsOutside: string;
  /** parked */
  avsParked: string;
  /** READY */
  avsReady: string;
  /** RUN */
  avsRun: string;
  /** SHUT */
  avsShut: string;
  /** SMOKE! */
  avsSmoke: string;
  /** STOP */
  avsStop: string;
  /** TRIPPED */
  avsTripped: string;
  /** UNLOCKED */
  avsUnlocked: string;
  /** Enter one of your backup codes. */
  backupCodeAuthDescription: string;
  /** Backup code */
  backupCodeAuthPlaceholder: string;
  /** The next time you log in, you will be able to use backup codes to pass two factor authentification */
  backupCodeSetupSuccessDescription: string;
  /** Your company administrators manage the plan. */
  bilAdminsManage: string;
  /** AI credits */
  bilAiCredits: string;
  /** At your plan limit */
  bilAtLimit: string;
  /** Cancelled */
  bilCancelled: string;
  /** Custom arrangement */
  bilCustom: string;
  /** Free. Devices, dashboards, alerts, data export and AI Studio. */
  bilDescBasic: string;
  /** Everything in the product, partner tools and white-labelling included, at fleet scale. */
  bilDescBusiness: string;
  /** Everything, white-labelling included. Limits and price set per contract. */
  bilDescEnterprise: string;
  /** Run operations: automation, the energy, water and production solutions, integrations and scheduled AI reports. */
  bilDescGrowth: string;
  /** The pre-pricing baseline: dashboards, device naming, and the modules nothing gated. */
  bilDescLegacyStarter: string;
  /** A small site: device health, scenes and schedules, device configuration, shared dashboards. */
  bilDescStarter: string;
  /** Your paid period has ended. Nothing has been switched off. */
  bilEnded: string;
  /** Your paid period ended on {0}. Nothing has been switched off. */
  bilEndedOn: Fill1;
  /** {0} left */
  bilLeft: Fill1;
  /** An earlier plan, kept as it was agreed. */
  bilLegacy: string;
  /** {0} · no limit */
  bilNoLimit: Fill1;
  /** Your account is not part of a company plan yet. Once KESTRIN sets your company up, its plan and usage show here. */
  bilNoPlan: string;
  /** These limits are not enforced yet. */
  bilNotEnforced: string;
  /** {0} of {1} */
  bilOf: Fill2;
  /** {0} over your plan */
  bilOver: Fill1;
  /** Renewal overdue */
  bilOverdue: string;
  /** Paid until */
  bilPaidUntil: string;
  /** {0} / month + GST */
  bilPerMonth: Fill1;
  /** {0} / year + GST */
  bilPerYear: Fill1;
  /** {0} plan */
  bilPlan: Fill1;
  /** Price */
  bilPrice: string;
  /** KESTRIN sets up plan changes and invoices you directly. You are not charged by sending this. */
  bilReqBody: string;
  /** Choose a plan */
  bilReqChoosePlaceholder: string;
  /** Anything we should know (optional) */
  bilReqNote: string;
  /** For example: we are adding 40 devices at a second site next month. */
  bilReqNotePlaceholder: string;
  /** Plan */
  bilReqPlan: string;
  /** Your request is recorded, and KESTRIN will see it. Nothing changes until they set it up. */
  bilReqRecorded: string;
  /** Send request */
  bilReqSend: string;
  /** Request sent */
  bilReqSent: string;
  /** KESTRIN will contact you to set it up. Nothing changes until they do. */
  bilReqSentBody: string;
  /** Request a bigger plan */
  bilReqTitle: string;
  /** Resets on {0} */
  bilResets: Fill1;
  /** KESTRIN staff are not on a plan. Companies are put on plans from the admin console. */
  bilStaff: string;
  /** This month */
  bilThisMonth: string;
  /** Plan changes, renewals and invoices are handled in KESTRIN Rivered. */
  bilWebHandles: string;
  /** Your request has already been sent. KESTRIN will be in touch. */
  bilWhyAlready: string;
  /** This does not work in the demo. */
  bilWhyDemo: string;
  /** Only your company administrators handle the plan and billing. */
  bilWhyForbidden: string;
  /** Upgrades are for a company account, and this one does not belong to a company. */
  bilWhyNoCompany: string;
  /** That is not a plan you can choose. */
  bilWhyNotAPlan: string;
  /** To set up your new device, turn on your phone’s Bluetooth and keep the phone close to the device. */
  bleHelpMessage: string;
  /** That is everything. */
  caEnd: string;
  /** Could not load the activity */
  caLoadFailed: string;
  /** Nothing yet */
  caNothing: string;
  /** Changes to people, access, devices and settings show up here. */
  caNothingBody: string;
  /** Who changed what, newest first */
  caSubtitle: string;
  /** Calculated field */
  calculatedField: string;
  /** Camera pictures */
  camAlarmPictures: string;
  /** Connecting to the camera… */
  camConnecting: string;
  /** At an alarm */
  camFromAlarm: string;
  /** This camera no longer exists */
  camGone: string;
  /** Starts when watched */
  camIdle: string;
  /** Live */
  camLive: string;
  /** {0} min */
  camMinutes: Fill1;
  /** No pictures yet. Take one from the live view, or they come with alarms. */
  camNoPictures: string;
  /** Nothing recorded yet. */
  camNoRecordings: string;
  /** Live video is not set up on the server yet. Pictures still work. */
  camNoVideo: string;
  /** No cameras yet */
  camNone: string;
  /** Cameras are added in KESTRIN Rivered on the web, by their RTSP address. */
  camNoneBody: string;
  /** Cameras did not load */
  camNotLoaded: string;
  /** This camera does not record. Recording is switched on in Rivered. */
  camNotRecording: string;
  /** Switched off */
  camOff: string;
  /** Pause */
  camPause: string;
  /** Picture taken */
  camPictureTaken: string;
  /** Pictures */
  camPictures: string;
  /** Play */
  camPlay: string;
  /** Recording */
  camRecording: string;
  /** Recordings */
  camRecordings: string;
  /** Streaming */
  camStreaming: string;
  /** Take a picture */
  camTakePicture: string;
  /** Cameras */
  camTitle: string;
  /** Try again */
  camTryAgain: string;
  /** The video stopped. */
  camVideoStopped: string;
  /** Cancel */
  cancel: string;
  /** Cannot establish session with device {0}. Please try again */
  cannotEstablishSession: Fill1;
  /** Can't delete user account */
  cantDeleteUserAccount: string;
  /** Can't launch url: {0} */
  cantLaunchUrlLink: Fill1;
  /** Firmware {0} */
  capFirmware: Fill1;
  /** Infrared */
  capInfrared: string;
  /** IR and RF remote */
  capIrRf: string;
  /** Learn and send remote commands */
  capIrRfSub: string;
  /** Live location */
  capLocation: string;
  /** Where it is now, on the map */
  capLocationSub: string;
  /** Matter pairing */
  capMatter: string;
  /** QR and code for Apple, Google, Alexa */
  capMatterSub: string;
  /** Program an NFC tag */
  capNfc: string;
  /** Tap a tag to set off an action */
  capNfcSub: string;
  /** {0, plural, one {{0} output} other {{0} outputs}} */
  capOutputs: Count1;
  /** {0, plural, one {{0} sensor} other {{0} sensors}} */
  capSensors: Count1;
  /** SN {0} */
  capSerial: Fill1;
  /** What this device can do */
  capTitle: string;
  /** Zigbee devices */
  capZigbee: string;
  /** Pair and control sub-devices */
  capZigbeeSub: string;
  /** Also delete alarms */
  cdAlarms: string;
  /** Including any that are still active */
  cdAlarmsBody: string;
  /** {0, plural, one {{0} device measured.} other {All {0} devices measured.}} */
  cdAllMeasured: Count1;
  /** How much would be deleted could not be counted. */
  cdCantCount: string;
  /** Keep the company’s readings for */
  cdCompanyTitle: string;
  /** Counting what would be deleted… */
  cdCounting: string;
  /** Danger zone */
  cdDanger: string;
  /** Delete all device data */
  cdDeleteAll: string;
  /** Every reading from every device. Devices, dashboards and settings stay. */
  cdDeleteAllBody: string;
  /** Delete all data */
  cdDeleteAllBtn: string;
  /** Every reading from every device in {0} is deleted. Devices, dashboards and settings stay. This cannot be undone. */
  cdDeleteAllMsg: Fill1;
  /** Delete data */
  cdDeleteBtn: string;
  /** Delete {0}’s data */
  cdDeleteDevice: Fill1;
  /** Every reading from this device is deleted. The device, its dashboards and settings stay. This cannot be undone. */
  cdDeleteDeviceMsg: string;
  /** Delete its data */
  cdDeleteIts: string;
  /** Deleting. You can leave this screen; it carries on. */
  cdDeleting: string;
  /** The device itself stays */
  cdDeviceStays: string;
  /** Devices ({0}) */
  cdDevicesN: Fill1;
  /** About {0} readings (≈ {1}) */
  cdEstimate: Fill2;
  /** About {0} readings (≈ {1}), from the devices measured so far; the real total may be larger. */
  cdEstimatePartly: Fill2;
  /** Need a copy first? Use Data Export before deleting. */
  cdExportFirst: string;
  /** Also delete trips, daily summaries, alerts and insights */
  cdHistory: string;
  /** Records KESTRIN keeps from the readings */
  cdHistoryBody: string;
  /** How long data is kept */
  cdHowLong: string;
  /** How long to keep its readings */
  cdHowLongDevice: string;
  /** Keep {0} */
  cdKeep: Fill1;
  /** Keep {0}’s readings for */
  cdKeepDevice: Fill1;
  /** This device’s readings older than {0} are removed. This cannot be undone. */
  cdKeepDeviceMsg: Fill1;
  /** Keep forever */
  cdKeepForever: string;
  /** Readings older than {0} are removed from every device that follows the company setting. This cannot be undone. Devices with their own setting keep theirs. */
  cdKeepMsg: Fill1;
  /** Keep readings for {0}? */
  cdKeepTitle: Fill1;
  /** Measure now */
  cdMeasureNow: string;
  /** Measuring; this can take a few minutes. */
  cdMeasuring: string;
  /** This company has no devices yet. */
  cdNoDevices: string;
  /** Not measured */
  cdNotMeasured: string;
  /** Not measured yet. */
  cdNotMeasuredYet: string;
  /** {0} (set for this device) */
  cdOwnSetting: Fill1;
  /** From {0} of {1} devices measured so far. */
  cdPartly: Fill2;
  /** Automatic removal of old data is paused by KESTRIN. Your settings are kept and apply when it resumes. */
  cdPaused: string;
  /** The plan’s default */
  cdPlanDefault: string;
  /** The plan’s default ({0}) */
  cdPlanDefaultN: Fill1;
  /** Your plan keeps readings for up to {0}. */
  cdPlanKeeps: Fill1;
  /** {0} readings */
  cdReadings: Fill1;
  /** Same as the company ({0}) */
  cdSameAsCompany: Fill1;
  /** Saved. */
  cdSaved: string;
  /** Storage, how long it is kept, deleting it */
  cdSubtitle: string;
  /** Type {0} to confirm */
  cdTypeToConfirm: Fill1;
  /** Whole company */
  cdWholeCompany: string;
  /** Work in progress */
  cdWorking: string;
  /** {0}, high end */
  cfgHighEnd: Fill1;
  /** {0}, low end */
  cfgLowEnd: Fill1;
  /** Use {0} */
  cfgUseSlot: Fill1;
  /** Address line 2 */
  cgAddress2: string;
  /** A code from their phone as well as their password. */
  cgCodeToo: string;
  /** Contact email */
  cgEmail: string;
  /** This applies in the KESTRIN app, on the web and through the API. */
  cgEnforced: string;
  /** Company name */
  cgName: string;
  /** A company needs a name. */
  cgNeedName: string;
  /** Not available until KESTRIN switches on authenticator apps. */
  cgNotAvailable: string;
  /** No longer required. */
  cgNotRequired: string;
  /** Only your company administrators can change these. */
  cgOnlyAdmins: string;
  /** Each person’s own phone or browser */
  cgOwnTime: string;
  /** Postcode */
  cgPostcode: string;
  /** Require two-step sign-in for everyone */
  cgRequireAll: string;
  /** Require it */
  cgRequireBtn: string;
  /** Everyone in the company must set up an authenticator app. Anyone who has not is asked to, and cannot use KESTRIN until they do. */
  cgRequireMsg: string;
  /** Require two-step sign-in? */
  cgRequireTitle: string;
  /** Two-step sign-in is now required. */
  cgRequired: string;
  /** Search, e.g. Kolkata or Dubai */
  cgSearchZone: string;
  /** Sign-in security */
  cgSecurity: string;
  /** Set it up for yourself first, or this would lock you out too. */
  cgSetupFirst: string;
  /** State */
  cgState: string;
  /** This company is suspended. Its settings cannot be changed. */
  cgSuspendedNotice: string;
  /** Reports use the company time zone. Schedules and automations use that of the phone on which they were made. */
  cgTimeNote: string;
  /** Time zone */
  cgTimeZone: string;
  /** Company settings */
  cgTitle: string;
  /** Use “{0}” */
  cgUseZone: Fill1;
  /** Your two-step sign-in */
  cgYour2fa: string;
  /** Ask before switching */
  chAskFirst: string;
  /** Your company marked this output to ask first: it switches real equipment. */
  chConfirmBody: string;
  /** Turn off {0}? */
  chConfirmOff: Fill1;
  /** Turn on {0}? */
  chConfirmOn: Fill1;
  /** It can't be checked right now whether your company wants to be asked first. */
  chConfirmUnsure: string;
  /** Name the outputs and inputs */
  chNameThem: string;
  /** What your company calls them, here and on the website. Mark an output to ask before switching it. */
  chNameThemBody: string;
  /** Names saved */
  chSaved: string;
  /** Change password */
  changePassword: string;
  /** {0}: no readings yet */
  chartNoReadings: Fill1;
  /** {0}: from {1} to {2}, latest {3} */
  chartSummary: Fill4;
  /** Ask about your devices and data */
  chbAiSub: string;
  /** Watch for limits and see every alert */
  chbAlertSub: string;
  /** Machines, buildings and areas */
  chbAssetsSub: string;
  /** Who did what, and when */
  chbAuditSub: string;
  /** Rules that run by themselves */
  chbAutoSub: string;
  /** Customers and what is shared with them */
  chbCustomersSub: string;
  /** Live power, use and cost */
  chbEnergySub: string;
  /** Export telemetry to CSV or Excel */
  chbExportSub: string;
  /** Firmware */
  chbFirmware: string;
  /** Send new firmware to devices */
  chbFirmwareSub: string;
  /** Signal, uptime and faults of every device */
  chbHealthSub: string;
  /** My dashboards */
  chbMyDash: string;
  /** The ones you made or pinned */
  chbMyDashSub: string;
  /** Time and RPC schedules */
  chbSchedSub: string;
  /** Users */
  chbUsers: string;
  /** Accounts and what they may do */
  chbUsersSub: string;
  /** acknowledged */
  chfAck: string;
  /** All */
  chfAll: string;
  /** automation */
  chfAutomation: string;
  /** Automations */
  chfAutomations: string;
  /** This cannot be reverted */
  chfCannot: string;
  /** completed */
  chfComplete: string;
  /** Could not load */
  chfCouldNotLoad: string;
  /** created */
  chfCreate: string;
  /** current */
  chfCurrent: string;
  /** deleted */
  chfDelete: string;
  /** turned off */
  chfDisable: string;
  /** turned on */
  chfEnable: string;
  /** That version no longer exists */
  chfGone: string;
  /** Hide */
  chfHide: string;
  /** Version history */
  chfHistory: string;
  /** Could not load the change log */
  chfLoadFailed: string;
  /** The KESTRIN service did not answer. This is a connection problem, not an empty log. */
  chfNoAnswer: string;
  /** No snapshot stored for this entry. */
  chfNoSnapshot: string;
  /** No saved versions */
  chfNoVersions: string;
  /** No changes recorded yet */
  chfNone: string;
  /** Edits to automations, recipes, escalation policies, maintenance and overrides show up here. */
  chfNoneBody: string;
  /** No {0} changes yet */
  chfNoneOf: Fill1;
  /** Only automations and recipes keep snapshots you can go back to. */
  chfOnlySome: string;
  /** overridden */
  chfOverride: string;
  /** Overrides */
  chfOverrides: string;
  /** {0, plural, one {{0} recent change} other {{0} recent changes}} */
  chfRecent: Count1;
  /** Could not refresh the change log */
  chfRefreshFailed: string;
  /** released */
  chfRelease: string;
  /** Revert */
  chfRevert: string;
  /** reverted */
  chfRevertAct: string;
  /** Could not revert it */
  chfRevertFailed: string;
  /** “{0}” goes back to the version from {1}. What it is now will be overwritten. */
  chfRevertMsg: Fill2;
  /** Revert this {0}? */
  chfRevertTitle: Fill1;
  /** Go back to this */
  chfRevertTo: string;
  /** Reverted; the change log has been updated */
  chfReverted: string;
  /** ran */
  chfRun: string;
  /** Snapshot */
  chfSnapshot: string;
  /** system */
  chfSystem: string;
  /** Change log */
  chfTitle: string;
  /** unknown time */
  chfUnknownTime: string;
  /** changed */
  chfUpdate: string;
  /** Could not load the versions */
  chfVersionsFailed: string;
  /** The request failed, so no version history could be read. */
  chfVersionsFailedBody: string;
  /** A version is stored each time this is created or edited. */
  chfVersionsStored: string;
  /** Work orders */
  chfWorkOrders: string;
  /** Alarm acknowledged */
  chlAlarmAcked: string;
  /** Automation created */
  chlAutoCreated: string;
  /** Automation changed */
  chlAutoEdited: string;
  /** Batch run started */
  chlBatchStarted: string;
  /** A replacement device swapped in */
  chlDeviceSwapped: string;
  /** Alarm */
  chlEntAlarm: string;
  /** Automation */
  chlEntAutomation: string;
  /** Escalation */
  chlEntEscalation: string;
  /** Maintenance */
  chlEntMaintenance: string;
  /** Override */
  chlEntOverride: string;
  /** Recipe */
  chlEntRecipe: string;
  /** Work order */
  chlEntWorkOrder: string;
  /** Escalation policy created */
  chlEscCreated: string;
  /** Escalation policy changed */
  chlEscEdited: string;
  /** Cancelled, left as it was */
  chlOverrideCancelled: string;
  /** Switched back when its time ran out */
  chlOverrideExpired: string;
  /** Manual control for {0} min */
  chlOverrideFor: Fill1;
  /** Released by hand */
  chlOverrideReleased: string;
  /** Maintenance plan created */
  chlPlanCreated: string;
  /** Maintenance plan changed */
  chlPlanEdited: string;
  /** Raised by the AI assistant */
  chlRaisedAssistant: string;
  /** Run by hand */
  chlRanNow: string;
  /** Recipe created */
  chlRecipeCreated: string;
  /** Recipe changed */
  chlRecipeEdited: string;
  /** Restored the version from {0} */
  chlReverted: Fill1;
  /** Run skipped */
  chlRunSkipped: string;
  /** Marked serviced */
  chlServiced: string;
  /** Started by the AI assistant */
  chlStartedAssistant: string;
  /** versions */
  chlVersions: string;
  /** A waiting run cancelled */
  chlWaitCancelled: string;
  /** Work order raised from an alarm */
  chlWoFromAlarm: string;
  /** Work order raised */
  chlWoRaised: string;
  /** Status: {0} */
  chlWoStatus: Fill1;
  /** Choose region */
  chooseRegion: string;
  /** City */
  city: string;
  /** AI analytics */
  ckFAiAnalytics: string;
  /** Navrel Chat */
  ckFAiChat: string;
  /** AI fleet comparison */
  ckFAiCompare: string;
  /** AI dashboards */
  ckFAiDashboard: string;
  /** AI reports and export */
  ckFAiExport: string;
  /** AI forecasting */
  ckFAiForecast: string;
  /** AI insights */
  ckFAiInsights: string;
  /** AI OBD diagnostics */
  ckFAiObd: string;
  /** AI automation rules */
  ckFAiRules: string;
  /** AI search */
  ckFAiSearch: string;
  /** AI alarm triage */
  ckFAiTriage: string;
  /** Acknowledge alarms */
  ckFAlarmAck: string;
  /** Assign alarms */
  ckFAlarmAssign: string;
  /** Clear alarms */
  ckFAlarmClear: string;
  /** Comment on alarms */
  ckFAlarmComment: string;
  /** Raise alarms */
  ckFAlarmCreate: string;
  /** Alarm escalation */
  ckFAlarmEscalation: string;
  /** Alarm insights */
  ckFAlarmInsights: string;
  /** Maintenance windows */
  ckFAlarmMaintenance: string;
  /** On-call rota */
  ckFAlarmOncall: string;
  /** Alarm rules */
  ckFAlarmRules: string;
  /** Shelve alarms */
  ckFAlarmShelve: string;
  /** Forecasting */
  ckFAnalyticsForecast: string;
  /** Calculated values */
  ckFAutomationCalculated: string;
  /** Automations from a description */
  ckFAutomationDescribe: string;
  /** Automation steps and testing */
  ckFAutomationFlows: string;
  /** Custom domain */
  ckFBrandCustomDomain: string;
  /** White-labelling */
  ckFBrandWhitelabel: string;
  /** Camera video */
  ckFCameraVideo: string;
  /** Add widgets */
  ckFDashAddWidgets: string;
  /** Create dashboards */
  ckFDashCreate: string;
  /** Delete dashboards */
  ckFDashDelete: string;
  /** Delete widgets */
  ckFDashDeleteWidgets: string;
  /** Edit dashboards */
  ckFDashEdit: string;
  /** Export dashboards */
  ckFDashExport: string;
  /** Rearrange widgets */
  ckFDashRearrange: string;
  /** Rename dashboards */
  ckFDashRename: string;
  /** Share dashboards */
  ckFDashShare: string;
  /** Data forwarding */
  ckFDataForwarding: string;
  /** Configure devices */
  ckFDeviceConfig: string;
  /** Control devices */
  ckFDeviceControl: string;
  /** Add devices */
  ckFDeviceCreate: string;
  /** Delete devices */
  ckFDeviceDelete: string;
  /** Export devices */
  ckFDeviceExport: string;
  /** Custom fields and locations */
  ckFDeviceFields: string;
  /** Device groups */
  ckFDeviceGroups: string;
  /** Device library */
  ckFDeviceLibrary: string;
  /** Device profiles */
  ckFDeviceProfiles: string;
  /** Device web page from anywhere */
  ckFDeviceRemote: string;
  /** Rename devices */
  ckFDeviceRename: string;
  /** Energy meters */
  ckFDeviceSectionAddon: string;
  /** Call control */
  ckFDeviceSectionCall: string;
  /** Counters */
  ckFDeviceSectionCounters: string;
  /** Device config */
  ckFDeviceSectionDeviceConfig: string;
  /** Linked devices */
  ckFDeviceSectionExtdev: string;
  /** Geofence */
  ckFDeviceSectionGeofence: string;
  /** Inputs */
  ckFDeviceSectionInputs: string;
  /** Loops */
  ckFDeviceSectionLoop: string;
  /** Maintenance */
  ckFDeviceSectionMaintenance: string;
  /** Network */
  ckFDeviceSectionNetwork: string;
  /** Notifications */
  ckFDeviceSectionNotify: string;
  /** Outputs */
  ckFDeviceSectionOutputs: string;
  /** Protocol */
  ckFDeviceSectionProtocol: string;
  /** Custom protocol */
  ckFDeviceSectionProtocolCustom: string;
  /** RS485 bridge */
  ckFDeviceSectionRs485Bridge: string;
  /** Sensors */
  ckFDeviceSectionSensors: string;
  /** SMS control */
  ckFDeviceSectionSmsControl: string;
  /** SMS alerts */
  ckFDeviceSectionSmsNotify: string;
  /** System */
  ckFDeviceSectionSystem: string;
  /** Web pages */
  ckFDeviceSectionWebpages: string;
  /** Device tags and saved views */
  ckFDeviceTags: string;
  /** Availability and connection history */
  ckFDeviceUptime: string;
  /** Solar, battery and EV */
  ckFEnergySystem: string;
  /** Estate as code */
  ckFEstateCode: string;
  /** Floor plans */
  ckFEstatePlans: string;
  /** Wall screens */
  ckFEstateScreens: string;
  /** Firmware debugging */
  ckFFirmwareDebug: string;
  /** Fleet firmware */
  ckFFirmwareFleet: string;
  /** Firmware updates (OTA) */
  ckFFirmwareOta: string;
  /** Firmware reliability */
  ckFFirmwareReliability: string;
  /** Staged rollouts */
  ckFFirmwareRollouts: string;
  /** Upload firmware */
  ckFFirmwareUpload: string;
  /** Wired flashing over USB */
  ckFFirmwareWired: string;
  /** Presence at home */
  ckFHomePresence: string;
  /** Home security */
  ckFHomeSecurity: string;
  /** Installer toolkit */
  ckFInstallerToolkit: string;
  /** Push integrations */
  ckFIntegrationPush: string;
  /** Alarms */
  ckFModuleAlarms: string;
  /** Analytics */
  ckFModuleAnalytics: string;
  /** API keys */
  ckFModuleApikeys: string;
  /** Audit logs */
  ckFModuleAudit: string;
  /** Automations */
  ckFModuleAutomations: string;
  /** Energy */
  ckFModuleEnergy: string;
  /** Firmware */
  ckFModuleFirmware: string;
  /** Fleet */
  ckFModuleFleet: string;
  /** Groups */
  ckFModuleGroups: string;
  /** Homes */
  ckFModuleHomes: string;
  /** Insights */
  ckFModuleInsights: string;
  /** Licence */
  ckFModuleLicense: string;
  /** Maintenance */
  ckFModuleMaintenance: string;
  /** Notifications */
  ckFModuleNotify: string;
  /** Overrides */
  ckFModuleOverrides: string;
  /** Recipes */
  ckFModuleRecipes: string;
  /** Reports */
  ckFModuleReports: string;
  /** Rooms */
  ckFModuleRooms: string;
  /** Scenes */
  ckFModuleScenes: string;
  /** Sharing */
  ckFModuleShare: string;
  /** Solutions */
  ckFModuleSolutions: string;
  /** Templates */
  ckFModuleTemplates: string;
  /** Water */
  ckFModuleWater: string;
  /** Webhooks */
  ckFModuleWebhooks: string;
  /** LoRaWAN networks */
  ckFNetworkLorawan: string;
  /** Alarms */
  ckFPageAlarms: string;
  /** Assets */
  ckFPageAssets: string;
  /** Automation */
  ckFPageAutomation: string;
  /** Dashboards */
  ckFPageDashboards: string;
  /** Data export */
  ckFPageDataExport: string;
  /** Developer */
  ckFPageDeveloper: string;
  /** Devices */
  ckFPageDevices: string;
  /** Energy */
  ckFPageEnergy: string;
  /** Environment */
  ckFPageEnvironment: string;
  /** Fleet */
  ckFPageFleet: string;
  /** Device health */
  ckFPageHealth: string;
  /** Homes */
  ckFPageHomes: string;
  /** Marketplace */
  ckFPageMarketplace: string;
  /** Notifications */
  ckFPageNotifications: string;
  /** Operations */
  ckFPageOperations: string;
  /** Panels */
  ckFPagePanels: string;
  /** Production */
  ckFPageProduction: string;
  /** Program */
  ckFPageProgram: string;
  /** Rooms */
  ckFPageRooms: string;
  /** Scenes */
  ckFPageScenes: string;
  /** Scheduler */
  ckFPageScheduler: string;
  /** Water */
  ckFPageWater: string;
  /** Partner analytics */
  ckFPartnerAnalytics: string;
  /** Partner apps */
  ckFPartnerApps: string;
  /** Partner hierarchy */
  ckFPartnerHierarchy: string;
  /** Resale to partners */
  ckFPartnerResale: string;
  /** Branded reports */
  ckFReportsBranded: string;
  /** Your own 3D models */
  ckFSceneModels: string;
  /** Support tickets */
  ckFSupportTickets: string;
  /** AI */
  ckGAi: string;
  /** Alarms */
  ckGAlarms: string;
  /** Branding */
  ckGBranding: string;
  /** Dashboards */
  ckGDashboards: string;
  /** Device sections */
  ckGDeviceSections: string;
  /** Devices */
  ckGDevices: string;
  /** Firmware */
  ckGFirmware: string;
  /** Integrations */
  ckGIntegrations: string;
  /** Modules */
  ckGModules: string;
  /** Pages */
  ckGPages: string;
  /** See dashboards and devices. */
  ckRBasicDesc: string;
  /** Basic */
  ckRBasicName: string;
  /** Set up devices, dashboards and automations. */
  ckREngineerDesc: string;
  /** Engineer */
  ckREngineerName: string;
  /** All operations, dashboards, device setup and reports. */
  ckRManagerDesc: string;
  /** Manager */
  ckRManagerName: string;
  /** Control devices and look after alarms. */
  ckROperatorDesc: string;
  /** Operator */
  ckROperatorName: string;
  /** Add device */
  claimLabelAdd: string;
  /** “{0}” is in your company now. */
  claimLabelAdded: Fill1;
  /** This device is already in your company. */
  claimLabelAlready: string;
  /** The device could not be added. Check the label and try again. */
  claimLabelFailed: string;
  /** Name (optional) */
  claimLabelName: string;
  /** Everyone in your company sees this name. Its ID ({0}) stays as it is. You can leave it empty. */
  claimLabelNameHelp: Fill1;
  /** Serial {0} */
  claimLabelSerial: Fill1;
  /** Not on the Wi-Fi yet? Set it up first */
  claimLabelSetUp: string;
  /** Add the device on this label */
  claimLabelTitle: string;
  /** This device belongs to somebody else. They can have it released by KESTRIN support. */
  claimTaken: string;
  /** Claiming device */
  claimingDevice: string;
  /** Device claimed */
  claimingDeviceDone: string;
  /** Device has been successfully claimed */
  claimingMessageSuccess: string;
  /** Clear */
  clear: string;
  /** Cleared */
  cleared: string;
  /** Close */
  close: string;
  /** a device */
  cmADevice: string;
  /** Administrators can open it. Ask one if you need it. */
  cmAdminsOpen: string;
  /** AI */
  cmAi: string;
  /** Branding */
  cmBranding: string;
  /** Dashboard */
  cmDashboard: string;
  /** Data */
  cmData: string;
  /** {0, plural, one {{0} day} other {{0} days}} */
  cmDays: Count1;
  /** Device settings */
  cmDeviceSettings: string;
  /** {0} of {1} devices */
  cmDevicesOf: Fill2;
  /** Failed */
  cmFailed: string;
  /** Finished */
  cmFinished: string;
  /** {0, plural, one {Finished; {0} device failed} other {Finished; {0} devices failed}} */
  cmFinishedFailed: Count1;
  /** forever */
  cmForever: string;
  /** Here today */
  cmHereToday: string;
  /** Here yesterday */
  cmHereYesterday: string;
  /** In progress */
  cmInProgress: string;
  /** Deleting all device data */
  cmJobDeleteAll: string;
  /** Deleting data from {0} */
  cmJobDeleteDevice: Fill1;
  /** Measuring storage */
  cmJobMeasure: string;
  /** Removing old data */
  cmJobRetention: string;
  /** Kept for {0} */
  cmKeptFor: Fill1;
  /** Kept forever */
  cmKeptForever: string;
  /** Last here {0} days ago */
  cmLastHere: Fill1;
  /** Could not load this */
  cmLoadFailed: string;
  /** No answer. It may have been done all the same. */
  cmMaybeDone: string;
  /** Modules */
  cmModules: string;
  /** You do not have access to this. */
  cmNoAccess: string;
  /** No answer from {0}. It may have been done all the same. */
  cmNoAnswer: Fill1;
  /** No connection. Check your network and try again. */
  cmOffline: string;
  /** Owner */
  cmOwner: string;
  /** Pages */
  cmPages: string;
  /** Plan & billing */
  cmPlanBilling: string;
  /** {0} (the plan’s default) */
  cmPlanDefault: Fill1;
  /** {0} (the plan’s limit) */
  cmPlanLimit: Fill1;
  /** Waiting to start */
  cmQueued: string;
  /** No answer from {0} yet. It is sent again for a minute. */
  cmSentAgain: Fill1;
  /** The server had a problem. Try again in a moment. */
  cmServerProblem: string;
  /** Somebody */
  cmSomebody: string;
  /** Something went wrong. Try again. */
  cmSomethingWrong: string;
  /** Stopped */
  cmStopped: string;
  /** Stopping… */
  cmStopping: string;
  /** The server did not answer in time. Try again. */
  cmTimeout: string;
  /** {0, plural, one {{0} year} other {{0} years}} */
  cmYears: Count1;
  /** Your company */
  cmYourCompany: string;
  /** Who changed what */
  coActivityBody: string;
  /** Your company administrators manage people, sites and data. */
  coAdminsManage: string;
  /** Storage, how long readings are kept, deleting them */
  coDataBody: string;
  /** {0} invited */
  coInvited: Fill1;
  /** What you can give people is limited to what KESTRIN has turned on for {0}. */
  coLimited: Fill1;
  /** Your account is not part of a company yet. Once KESTRIN sets your company up, its people and sites show here. */
  coNone: string;
  /** {0} of {1} people */
  coSeats: Fill2;
  /** Profile, time zone and sign-in security */
  coSettingsBody: string;
  /** Branches, plants or buildings with their own devices */
  coSitesBody: string;
  /** You are a company admin */
  coYouAdmin: string;
  /** You are a member */
  coYouMember: string;
  /** You are the owner */
  coYouOwner: string;
  /** Code verification failed! */
  codeVerificationFailed: string;
  /** Confirm that you are not a robot */
  confirmNotRobotMessage: string;
  /** Confirm to close the app */
  confirmToCloseTheApp: string;
  /** Confirmation */
  confirmation: string;
  /** Confirming Wi-Fi connection */
  confirmingWifiConnection: string;
  /** Connect to device */
  connectToDevice: string;
  /** Connect to the Wi-Fi you usually use */
  connectToTheWifiYouUsuallyUse: string;
  /** Connect to Wi-Fi similar to {0} */
  connectToWifiSimilarToWifiname: Fill1;
  /** Connecting to device */
  connectingToDevice: string;
  /** Connection error */
  connectionError: string;
  /** Connection to the {0} Wi-Fi network failed. Please ensure that your phone is connected to the device Wi-Fi network and that Local Network access is enabled for this app in your device settings. */
  connectionToTheWifiNetworkFailednpleaseEnsureThatYour: Fill1;
  /** Continue */
  continueText: string;
  /** Copied to clipboard */
  copiedToClipboard: string;
  /** Copy */
  copy: string;
  /** Copy 32-digits key to your authentication app or scan QR-code below */
  copy32digitsKeyToYourAuthenticationAppOrScanQrcode: string;
  /** Country */
  country: string;
  /** Two-step sign-in reset. */
  cp2faReset: string;
  /** Access */
  cpAccess: string;
  /** Access saved. */
  cpAccessSaved: string;
  /** Active */
  cpActive: string;
  /** Company admin */
  cpAdmin: string;
  /** Admins */
  cpAdmins: string;
  /** Company admins manage people and settings. The features below are what they can use themselves. */
  cpAdminsNote: string;
  /** Cancel invitation */
  cpCancelBtn: string;
  /** Cancel the invitation */
  cpCancelInvite: string;
  /** They will not be able to join */
  cpCancelInviteBody: string;
  /** {0} will not be able to join with the link they were sent. */
  cpCancelMsg: Fill1;
  /** Cancel the invitation? */
  cpCancelTitle: string;
  /** Invitation cancelled. */
  cpCancelled: string;
  /** {0, plural, one {Custom: {0} feature} other {Custom: {0} features}} */
  cpCustom: Count1;
  /** Company default */
  cpDefault: string;
  /** {0, plural, one {{0} device} other {{0} devices}} */
  cpDevices: Count1;
  /** Discard */
  cpDiscard: string;
  /** Their access stays as it was. */
  cpDiscardMsg: string;
  /** Discard the changes? */
  cpDiscardTitle: string;
  /** Done */
  cpDone: string;
  /** {0, plural, one {Saved. {0} feature not in your plan was left out.} other {Saved. {0} features not in your plan were left out.}} */
  cpDropped: Count1;
  /** Email them the invitation */
  cpEmailInvite: string;
  /** Off: you get a link to send them yourself. */
  cpEmailInviteOff: string;
  /** Email sent. */
  cpEmailSent: string;
  /** Everyone */
  cpEveryone: string;
  /** Everything in the plan */
  cpEverything: string;
  /** First name */
  cpFirstName: string;
  /** Your plan has room for nobody else. Remove somebody first, or ask KESTRIN for a bigger plan. */
  cpFull: string;
  /** Hand over */
  cpHandOver: string;
  /** Invite */
  cpInvite: string;
  /** Invitation emailed. */
  cpInviteEmailed: string;
  /** Invite somebody */
  cpInviteTitle: string;
  /** Invited */
  cpInvited: string;
  /** Inviting… */
  cpInviting: string;
  /** This is you. Another administrator, or KESTRIN, changes your own access. */
  cpIsYou: string;
  /** Last name */
  cpLastName: string;
  /** Link copied */
  cpLinkCopied: string;
  /** Their link */
  cpLinkTitle: string;
  /** {0} (main) */
  cpMainSite: Fill1;
  /** Make them a company admin */
  cpMakeAdmin: string;
  /** They can manage people, sites and data */
  cpMakeAdminBody: string;
  /** Make them a member */
  cpMakeMember: string;
  /** They stop managing people and settings */
  cpMakeMemberBody: string;
  /** Make them the owner */
  cpMakeOwner: string;
  /** Hands the company over to them */
  cpMakeOwnerBody: string;
  /** Enter their email address. */
  cpNeedEmail: string;
  /** Never signed in */
  cpNeverSignedIn: string;
  /** They had not set up two-step sign-in. */
  cpNo2fa: string;
  /** people; no limit on your plan */
  cpNoLimit: string;
  /** Done, but no link came back. Try sending it again. */
  cpNoLink: string;
  /** Nobody here. */
  cpNobody: string;
  /** Has not accepted yet */
  cpNotAccepted: string;
  /** {0} can now manage the company. */
  cpNowAdmin: Fill1;
  /** {0} is now a member. */
  cpNowMember: Fill1;
  /** {0} now owns the company. */
  cpNowOwner: Fill1;
  /** {0, plural, one {of {0} person on your plan} other {of {0} people on your plan}} */
  cpOfLimit: Count1;
  /** Any earlier link no longer works. */
  cpOldLinkDead: string;
  /** Only your company administrators can invite people or change their access. */
  cpOnlyAdmins: string;
  /** Only your company administrators can change this. */
  cpOnlyAdminsChange: string;
  /** Only the owner can add another company admin. */
  cpOnlyOwnerAdmin: string;
  /** Their own site */
  cpOwnSite: string;
  /** Their own site is always included. */
  cpOwnSiteIncluded: string;
  /** The owner has everything in the plan. Ownership changes when the owner hands it over. */
  cpOwnerAll: string;
  /** They get everything in the plan and become the person KESTRIN deals with. You become a company admin. Only the new owner can hand it back. */
  cpOwnerMsg: string;
  /** Make {0} the owner? */
  cpOwnerTitle: Fill1;
  /** People */
  cpPeople: string;
  /** This cannot be undone */
  cpPermanent: string;
  /** {0, plural, one {Your plan includes {0} feature. KESTRIN can turn on more for your company.} other {Your plan includes {0} features. KESTRIN can turn on more for your company.}} */
  cpPlanFeatures: Count1;
  /** Remove from the company */
  cpRemove: string;
  /** Remove */
  cpRemoveBtn: string;
  /** Their login is deleted and they lose access to everything in the company. This cannot be undone; suspending is the choice that can. */
  cpRemoveMsg: string;
  /** Remove {0}? */
  cpRemoveTitle: Fill1;
  /** Removed from the company. */
  cpRemoved: string;
  /** Send the invitation again */
  cpResend: string;
  /** A new link; the old one stops working */
  cpResendBody: string;
  /** Reset two-step sign-in */
  cpReset2fa: string;
  /** For a lost or replaced phone */
  cpReset2faBody: string;
  /** For a lost or replaced phone. {0} signs in with their password and sets up an authenticator again. Their password is not changed. */
  cpReset2faMsg: Fill1;
  /** Reset two-step sign-in? */
  cpReset2faTitle: string;
  /** Reset */
  cpResetBtn: string;
  /** Reset their password */
  cpResetPassword: string;
  /** Sends a link to set a new one */
  cpResetPasswordBody: string;
  /** Restore their access */
  cpRestore: string;
  /** They can sign in again */
  cpRestoreBody: string;
  /** Access restored. */
  cpRestored: string;
  /** Role */
  cpRole: string;
  /** Send them this link; it is how they set their password. */
  cpSendLink: string;
  /** Site */
  cpSite: string;
  /** They will see this site’s devices. You can give them other sites afterwards. */
  cpSiteNote: string;
  /** Sites {0} can open */
  cpSitesOf: Fill1;
  /** Sites saved. */
  cpSitesSaved: string;
  /** Sites they can open */
  cpSitesTheyOpen: string;
  /** Start from */
  cpStartFrom: string;
  /** Suspend their access */
  cpSuspend: string;
  /** It can be undone, and keeps their history */
  cpSuspendBody: string;
  /** Suspend */
  cpSuspendBtn: string;
  /** They are signed out of KESTRIN and cannot sign in until you restore their access. Nothing of theirs is deleted. */
  cpSuspendMsg: string;
  /** Suspend {0}? */
  cpSuspendTitle: Fill1;
  /** Suspended */
  cpSuspended: string;
  /** Access suspended. */
  cpSuspendedDone: string;
  /** them */
  cpThem: string;
  /** They */
  cpThey: string;
  /** this person */
  cpThisPerson: string;
  /** Unknown */
  cpUnknown: string;
  /** {0} (you) */
  cpYou: Fill1;
  /** The password was not changed. Try again. */
  cpwFailed: string;
  /** Create account */
  createAccount: string;
  /** Create password */
  createPassword: string;
  /** Critical */
  critical: string;
  /** Choose at least one site */
  csChooseOne: string;
  /** {0, plural, one {{0} site} other {{0} sites}} */
  csCount: Count1;
  /** “{0}” created. */
  csCreated: Fill1;
  /** Delete site */
  csDelete: string;
  /** Move its devices and people out first. */
  csDeleteBlocked: string;
  /** The site is empty, so nothing else is removed. */
  csDeleteMsg: string;
  /** Delete {0}? */
  csDeleteTitle: Fill1;
  /** Site deleted. */
  csDeleted: string;
  /** You are here */
  csHere: string;
  /** In {0} */
  csIn: Fill1;
  /** {0, plural, one {Your plan includes {0} site. Ask KESTRIN for a bigger plan to add more.} other {Your plan includes {0} sites. Ask KESTRIN for a bigger plan to add more.}} */
  csLimit: Count1;
  /** Main */
  csMain: string;
  /** +{0} more */
  csMore: Fill1;
  /** Move */
  csMoveBtn: string;
  /** Move a device here */
  csMoveHere: string;
  /** Move into {0} */
  csMoveInto: Fill1;
  /** People who only have its current site stop seeing it. Its data, alarms and settings move with it. */
  csMoveMsg: string;
  /** Move {0} to {1}? */
  csMoveTitle: Fill2;
  /** Move {0} to… */
  csMoveTo: Fill1;
  /** {0} moved to {1}. */
  csMoved: Fill2;
  /** Name, e.g. Pune plant */
  csNameHint: string;
  /** New site */
  csNew: string;
  /** Your company has no dashboards yet. */
  csNoDashboards: string;
  /** Not shared to any site */
  csNotShared: string;
  /** {0, plural, one {{1} of {0} site on your plan} other {{1} of {0} sites on your plan}} */
  csOfLimit: Count2;
  /** Your company keeps all its devices in one site. */
  csOneSite: string;
  /** All of your devices are in one site. Add a site to keep a branch, plant or building separate; its people then see only its devices. */
  csOneSiteAdmin: string;
  /** {0, plural, one {{0} person} other {{0} people}} */
  csPeople: Count1;
  /** Rename site */
  csRenameTitle: string;
  /** Renamed. */
  csRenamed: string;
  /** Share dashboards between sites */
  csShareDash: string;
  /** A dashboard shows only the devices of the site it is opened in. */
  csShareDashBody: string;
  /** Shared between sites */
  csSharedBetween: string;
  /** Sharing saved. */
  csSharingSaved: string;
  /** Shown in these sites */
  csShownIn: string;
  /** To work in another site, switch site in KESTRIN Rivered on the web. */
  csSwitchOnWeb: string;
  /** Sites */
  csTitle: string;
  /** {0} active now */
  ctActiveNow: Fill1;
  /** Add a tag */
  ctAddTag: string;
  /** {0, plural, one {{0} alarm} other {{0} alarms}} */
  ctAlarmCount: Count1;
  /** Everything it has raised */
  ctAlarmsEverything: string;
  /** Alarms of this device */
  ctAlarmsOf: string;
  /** Analog inputs */
  ctAnalogInputs: string;
  /** Auto-update firmware */
  ctAutoOta: string;
  /** Install new firmware automatically */
  ctAutoOtaBody: string;
  /** Automate */
  ctAutomate: string;
  /** Brightness */
  ctBrightness: string;
  /** Orange */
  ctColOrange: string;
  /** Pink */
  ctColPink: string;
  /** Yellow */
  ctColYellow: string;
  /** {0, plural, one {{0} control} other {{0} controls}} · offline */
  ctControlsOffline: Count1;
  /** {0, plural, one {{0} control} other {{0} controls}} · online */
  ctControlsOnline: Count1;
  /** Counter {0} */
  ctCounterN: Fill1;
  /** Counters */
  ctCounters: string;
  /** Device details & configuration */
  ctDetails: string;
  /** Telemetry, capabilities, I/O & network settings */
  ctDetailsBody: string;
  /** Device */
  ctDevice: string;
  /** Device info */
  ctDeviceInfo: string;
  /** The device is offline */
  ctDeviceIsOffline: string;
  /** Device offline */
  ctDeviceOffline: string;
  /** Largest free block */
  ctDiagBlock: string;
  /** Boot reason */
  ctDiagBoot: string;
  /** Crash dump */
  ctDiagCrash: string;
  /** Network failovers */
  ctDiagFailovers: string;
  /** Firmware */
  ctDiagFirmware: string;
  /** Free heap */
  ctDiagHeap: string;
  /** Active network */
  ctDiagNet: string;
  /** PSRAM free */
  ctDiagPsram: string;
  /** Internal RAM free */
  ctDiagRam: string;
  /** Running tasks */
  ctDiagTasks: string;
  /** Diagnostics unavailable — is the device offline? */
  ctDiagUnavailable: string;
  /** Uptime */
  ctDiagUptime: string;
  /** Diagnostics */
  ctDiagnostics: string;
  /** Uptime, memory & network health */
  ctDiagnosticsBody: string;
  /** Dimmer {0} */
  ctDimmerN: Fill1;
  /** Dimmers */
  ctDimmers: string;
  /** Effect */
  ctEffect: string;
  /** Flag {0} */
  ctFlagN: Fill1;
  /** Flags */
  ctFlags: string;
  /** Its health could not be loaded */
  ctHealthNotLoaded: string;
  /** History and availability */
  ctHistory: string;
  /** Who switched what, when it came and went */
  ctHistoryBody: string;
  /** Input {0} */
  ctInputN: Fill1;
  /** Inputs */
  ctInputs: string;
  /** Intensity */
  ctIntensity: string;
  /** Waiting settings could not be loaded */
  ctKeptNotLoaded: string;
  /** Cloud unreachable — controlling over the local network */
  ctLanFallback: string;
  /** Light {0} */
  ctLight: Fill1;
  /** Lights */
  ctLights: string;
  /** You can see these, but not switch them. */
  ctLookOnly: string;
  /** (min {0}) */
  ctMinOf: Fill1;
  /** {0} min */
  ctMinutes: Fill1;
  /** The names could not be loaded. Try again. */
  ctNamesNotLoaded: string;
  /** No controllable channels */
  ctNoChannels: string;
  /** None */
  ctNone: string;
  /** None yet */
  ctNoneYet: string;
  /** Not cancelled. Try again. */
  ctNotCancelled: string;
  /** Nothing to look at */
  ctNothingToLook: string;
  /** OFF */
  ctOff: string;
  /** ON */
  ctOn: string;
  /** On · {0}% */
  ctOnPct: Fill1;
  /** {0}% online this week */
  ctOnlineThisWeek: Fill1;
  /** Output {0} */
  ctOutputN: Fill1;
  /** Outputs */
  ctOutputs: string;
  /** Palette */
  ctPalette: string;
  /** Present */
  ctPresent: string;
  /** Preset {0} */
  ctPresetN: Fill1;
  /** Presets */
  ctPresets: string;
  /** Reboot device */
  ctReboot: string;
  /** Restart the device's firmware */
  ctRebootBody: string;
  /** Reboot */
  ctRebootBtn: string;
  /** {0} will restart and be briefly offline. */
  ctRebootConfirm: Fill1;
  /** Reboot sent to {0} */
  ctRebootSent: Fill1;
  /** Reboot the device? */
  ctRebootTitle: string;
  /** Reset */
  ctReset: string;
  /** Retry */
  ctRetry: string;
  /** Schedule on/off */
  ctSchedule: string;
  /** Turn this device on or off at a set time */
  ctScheduleBody: string;
  /** Settings */
  ctSettings: string;
  /** Off */
  ctSleepOff: string;
  /** Sleep timer */
  ctSleepTimer: string;
  /** Speed */
  ctSpeed: string;
  /** Status */
  ctStatus: string;
  /** Line 1 */
  ctTagHint: string;
  /** Tags */
  ctTags: string;
  /** Your company’s own way of grouping devices. Everybody sees them, and the list filters by them. */
  ctTagsBody: string;
  /** Group it with others, for everybody */
  ctTagsEmpty: string;
  /** Tags not saved. */
  ctTagsNotSaved: string;
  /** Tap to set the colour */
  ctTapColour: string;
  /** Countdown timer */
  ctTimer: string;
  /** Run an action once after a delay */
  ctTimerBody: string;
  /** Type */
  ctType: string;
  /** Warm — Cool */
  ctWarmCool: string;
  /** {0, plural, one {{0} customer} other {{0} customers}} */
  cuCount: Count1;
  /** No customers yet */
  cuNone: string;
  /** Current password */
  currentPassword: string;
  /** Current password is required. */
  currentPasswordRequireText: string;
  /** Enter a valid email address */
  cusBadEmail: string;
  /** {0, plural, one {{0} user} other {{0} users}} */
  cusCount: Count1;
  /** Create user */
  cusCreate: string;
  /** Could not create the user: {0} */
  cusCreateFailed: Fill1;
  /** User created */
  cusCreated: string;
  /** Customer details */
  cusDetails: string;
  /** Expired */
  cusExpired: string;
  /** Invite a user */
  cusInvite: string;
  /** Invitation sent to {0} */
  cusInvited: Fill1;
  /** cannot sign in */
  cusLoginOff: string;
  /** No users yet. Invite the first one. */
  cusNone: string;
  /** Send an activation email */
  cusSendMail: string;
  /** Starting access plan */
  cusStartPlan: string;
  /** Customer user */
  cusUser: string;
  /** Customer */
  customer: string;
  /** Customers */
  customers: string;
  /** The accent colour must be a hex value like #2563eb. */
  cwAccentInvalid: string;
  /** Company administrators open every site already. */
  cwAdminAllSites: string;
  /** They have already set up their account. Remove them instead if they should no longer have access. */
  cwAlreadyActive: string;
  /** That person is already in this company. */
  cwAlreadyMember: string;
  /** Choose a start and an end date, with the start first. */
  cwBadRange: string;
  /** Choose company admin or member. */
  cwBadRole: string;
  /** Somebody else changed this company a moment ago. Reload the page and try again. */
  cwChangedMeanwhile: string;
  /** KESTRIN Cloud did not answer, so nothing was saved. Try again in a moment. */
  cwCloudDown: string;
  /** Give the company a name. */
  cwCompanyName: string;
  /** Another company is already called “{0}”. Choose a different name. */
  cwCompanyNameTaken: Fill1;
  /** The name you typed does not match. Type it exactly as shown. */
  cwConfirmMismatch: string;
  /** All of this company’s data is already being deleted. */
  cwDeletePending: string;
  /** This does not work in the demo. */
  cwDemo: string;
  /** That is not an email address. */
  cwEmailInvalid: string;
  /** That email address already belongs to another company. */
  cwEmailTaken: string;
  /** That is too long: {0} characters at most. */
  cwFieldLong: Fill1;
  /** One of the fields is not text. Reload the page and try again. */
  cwFieldText: string;
  /** You do not have permission to do that. */
  cwForbidden: string;
  /** That person is no longer in this company. Reload the page. */
  cwGone: string;
  /** That is no longer there. Reload the page. */
  cwGoneAny: string;
  /** A key age limit is between 1 and {0} days, or none. */
  cwKeyDays: Fill1;
  /** “{0}” is not an address or range, like 203.0.113.7 or 10.0.0.0/8. */
  cwKeyIp: Fill1;
  /** At most {0} addresses or ranges. */
  cwKeyIps: Fill1;
  /** Choose who may use API keys: everyone, administrators, or nobody. */
  cwKeyWho: string;
  /** The logo must be an uploaded image, not a link. */
  cwLogoNotImage: string;
  /** That logo is too large: {0} KB at most. Try a smaller image. */
  cwLogoTooLarge: Fill1;
  /** The main site cannot be deleted. */
  cwMainSite: string;
  /** The server could not be reached. Check your connection. */
  cwNetwork: string;
  /** KESTRIN staff manage companies from the console. */
  cwNoAccount: string;
  /** This company has nowhere in KESTRIN Cloud to keep contact details. Ask KESTRIN. */
  cwNoContactStore: string;
  /** This company has no devices yet. */
  cwNoDevices: string;
  /** Share the dashboard with at least one site. */
  cwNoSite: string;
  /** That is not included in your plan. */
  cwNotInPlan: string;
  /** The owner’s invitation cannot be cancelled. Hand ownership to somebody else first. */
  cwOwnerUninvite: string;
  /** A phone number may contain digits, spaces and + ( ) - only. */
  cwPhoneInvalid: string;
  /** Your plan includes {0, plural, one {{0} person} other {{0} people}}, and all of them are in use. Remove somebody first, or ask for a bigger plan on Plan & usage. */
  cwPlanFull: Count1;
  /** Your plan has no room for another person. Remove somebody first, or ask for a bigger plan on Plan & usage. */
  cwPlanFullAny: string;
  /** Your plan includes {0, plural, one {{0} site} other {{0} sites}}, and all of them are in use. Delete one first, or ask for a bigger plan on Plan & usage. */
  cwPlanFullSites: Count1;
  /** That period is not allowed. Choose one from the list. */
  cwRetentionInvalid: string;
  /** Choose at least one thing this role can do. */
  cwRoleFeatures: string;
  /** Give the role a name, for example “Technician”. */
  cwRoleName: string;
  /** There is already a role with that name. */
  cwRoleTaken: string;
  /** A company can have at most {0} roles. */
  cwRoleTooMany: Fill1;
  /** You cannot do this to your own account. Ask another administrator in your company, or KESTRIN. */
  cwSelf: string;
  /** You are signed out. Sign in again and try once more. */
  cwSignIn: string;
  /** The site still has {0, plural, one {{0} device} other {{0} devices}}. Move them to another site first. */
  cwSiteHasDevices: Count1;
  /** {0, plural, one {{0} person still belongs} other {{0} people still belong}} to this site. Remove them, or invite them to another site first. */
  cwSiteHasPeople: Count1;
  /** Give the site a name. */
  cwSiteName: string;
  /** That name is too long. Use at most 60 characters. */
  cwSiteNameLong: string;
  /** There is already a site with that name. Choose another. */
  cwSiteNameTaken: string;
  /** Not a domain: {0} */
  cwSsoBadDomain: Fill1;
  /** Enter the client (application) ID from the provider. */
  cwSsoClient: string;
  /** KESTRIN could not use that issuer. Enter exactly the https address your provider gives, and check it can be reached. */
  cwSsoIssuer: string;
  /** Enter at least one email domain, e.g. example.com. */
  cwSsoNoDomain: string;
  /** {0} is a public mail service, not your company’s domain. */
  cwSsoPublicDomain: Fill1;
  /** Enter the client secret from the provider. */
  cwSsoSecret: string;
  /** {0} is already used for another company’s sign-in. Contact KESTRIN. */
  cwSsoTakenDomain: Fill1;
  /** Nobody in your company has an address at {0} yet. Use the domains your people sign in with. */
  cwSsoUnusedDomain: Fill1;
  /** Your access has been suspended. Ask your company administrator. */
  cwSuspendedYou: string;
  /** That is not a time zone we recognise. Pick one from the list. */
  cwTimezoneInvalid: string;
  /** A postcode may contain letters, digits, spaces and - only. */
  cwZipInvalid: string;
  /** Calibration (×100) */
  dadCal: string;
  /** Set up Modbus and energy-meter add-ons (PZEM, SDM, JSY…). Modbus meters share the RS485 bus, so give each its own slave address. */
  dadHint: string;
  /** This device offers no add-on or energy-meter slots. */
  dadNone: string;
  /** Slave address (1–247) */
  dadSlave: string;
  /** Meter type */
  dadType: string;
  /** unit */
  dadUnitHint: string;
  /** Calibration × */
  dapCalibration: string;
  /** Meter {0} */
  dapMeter: Fill1;
  /** Metering add-ons (PZEM, SDM, JSY, CT clamps): pick the hardware for each slot and set its wiring. */
  dapMetersHint: string;
  /** Modbus address */
  dapModbusAddr: string;
  /** This device has no add-on slots. */
  dapNoSlots: string;
  /** No slots. Is the device online? */
  dapNoSlotsOnline: string;
  /** payload text */
  dapPayload: string;
  /** Receive: incoming triggers */
  dapRx: string;
  /** Incoming frames that act as IFTTT IF triggers, from any transport that is on. */
  dapRxHint: string;
  /** Save failed */
  dapSaveFailed: string;
  /** Transports */
  dapTransports: string;
  /** Send: for THEN actions */
  dapTx: string;
  /** Messages an IFTTT THEN action can send; route each to TCP, UDP, RS485, RS232 or HTTP. */
  dapTxHint: string;
  /** {0, plural, one {Dashboard} other {Dashboards}} */
  dashboards: Count1;
  /** Scale each analog channel to real units and set alarm thresholds. The DAC ramp smooths dimmer changes. */
  daxHint: string;
  /** Analog in {0} */
  daxIn: Fill1;
  /** This device has no analog channels. */
  daxNone: string;
  /** Analog out {0} */
  daxOut: Fill1;
  /** Dimmer ramp (ms) */
  daxRamp: string;
  /** Range */
  daxRange: string;
  /** Alarm threshold */
  daxThreshold: string;
  /** to */
  daxTo: string;
  /** days */
  days: string;
  /** Make a dashboard from it */
  dbMake: string;
  /** Laid out from what it reports. Look it over, then save it. */
  dbMakeBody: string;
  /** The dashboard was not made */
  dbMakeFailed: string;
  /** “{0}” is still empty */
  dbStillEmpty: Fill1;
  /** Check your connection and try again. */
  dbgCheckConnection: string;
  /** {0} (copy) */
  dbgCopyName: Fill1;
  /** {0, plural, one {{0} dashboard} other {{0} dashboards}} */
  dbgCount: Count1;
  /** Customise */
  dbgCustomize: string;
  /** Could not delete it: {0} */
  dbgDeleteFailed: Fill1;
  /** “{0}” will be removed for good. This cannot be undone. */
  dbgDeleteMsg: Fill1;
  /** It is the same dashboard in every site that has it, and goes from all of them: {0}. */
  dbgDeleteShared: Fill1;
  /** Delete dashboard? */
  dbgDeleteTitle: string;
  /** Deleted “{0}” */
  dbgDeleted: Fill1;
  /** Design */
  dbgDesign: string;
  /** Duplicate */
  dbgDuplicate: string;
  /** Could not duplicate it: {0} */
  dbgDuplicateFailed: Fill1;
  /** Duplicated “{0}” */
  dbgDuplicated: Fill1;
  /** Export */
  dbgExport: string;
  /** Could not export it: {0} */
  dbgExportFailed: Fill1;
  /** Dashboards could not be loaded */
  dbgLoadFailed: string;
  /** The dashboard could not be loaded */
  dbgLoadOneFailed: string;
  /** press and hold to edit */
  dbgLongPress: string;
  /** Make public */
  dbgMakePublic: string;
  /** New dashboard */
  dbgNew: string;
  /** No matches */
  dbgNoMatches: string;
  /** No dashboards yet */
  dbgNone: string;
  /** Dashboards that you make or that are shared with you show here. */
  dbgNoneBody: string;
  /** Open */
  dbgOpen: string;
  /** “{0}” is now public */
  dbgPublic: Fill1;
  /** Could not make it public: {0} */
  dbgPublicFailed: Fill1;
  /** Quick scenes */
  dbgQuickScenes: string;
  /** Could not run “{0}” */
  dbgSceneFailed: Fill1;
  /** “{0}” ran */
  dbgSceneRan: Fill1;
  /** Search dashboards */
  dbgSearch: string;
  /** Try another word. */
  dbgTryOther: string;
  /** Switch to widget home */
  dbgWidgetHome: string;
  /** Baud rate */
  dcBaud: string;
  /** Broker address */
  dcBrokerAddress: string;
  /** Data bits */
  dcDataBits: string;
  /** Door contact */
  dcNameInputEg: string;
  /** Boiler feed pump */
  dcNameOutputEg: string;
  /** The device is offline or not answering, so this could not be read. */
  dcOffline: string;
  /** Parity */
  dcParity: string;
  /** Even */
  dcParityEven: string;
  /** Odd */
  dcParityOdd: string;
  /** Port */
  dcPort: string;
  /** Protocol */
  dcProtocol: string;
  /** The device did not accept the change. */
  dcRefused: string;
  /** Remote address */
  dcRemoteAddress: string;
  /** Remote port */
  dcRemotePort: string;
  /** Save failed. Is the device offline? */
  dcSaveFailed: string;
  /** Save to device */
  dcSaveToDevice: string;
  /** Saved to the device. */
  dcSaved: string;
  /** Saved; control now goes straight over your local network. */
  dcSavedLan: string;
  /** Saved; it applies straight away. */
  dcSavedLive: string;
  /** Saved; the PID integrators were reset. */
  dcSavedPid: string;
  /** Saved; the device is polling with the new map. */
  dcSavedPolling: string;
  /** Saved; control the lights from the device’s Controls page. */
  dcSavedWled: string;
  /** Stop bits */
  dcStopBits: string;
  /** Username */
  dcUsername: string;
  /** Controls */
  dcpControls: string;
  /** Control failed — is the device offline? */
  dcpFailed: string;
  /** No outputs on this device. */
  dcpNoOutputs: string;
  /** Device offline or has no controllable outputs. */
  dcpOffline: string;
  /** Counter {0} */
  dctCounter: Fill1;
  /** The names are kept. A count can only be set while the device is online: save again when it is back. */
  dctCountsWait: string;
  /** Rename a counter or set its value (for example, reset it to 0). Counters feed IFTTT, loops and expressions (cN). */
  dctHint: string;
  /** This device has no counters. */
  dctNone: string;
  /** Advanced */
  ddpAdvanced: string;
  /** Configuration */
  ddpConfig: string;
  /** Inputs, outputs, sensors and network */
  ddpConfigSub: string;
  /** Controls */
  ddpControls: string;
  /** Outputs · dimmers · flags */
  ddpControlsSub: string;
  /** Copy device ID */
  ddpCopyId: string;
  /** History */
  ddpHistory: string;
  /** Charts of what it measured */
  ddpHistorySub: string;
  /** Device ID copied */
  ddpIdCopied: string;
  /** Live readings */
  ddpLive: string;
  /** This device could not be found. It may have been removed. */
  ddpNotFound: string;
  /** offline */
  ddpOffline: string;
  /** online */
  ddpOnline: string;
  /** Open controls */
  ddpOpenControls: string;
  /** I/O · sensors · automation · protocols, edited in the app */
  ddpSetupSub: string;
  /** Delete */
  delete: string;
  /** Delete account */
  deleteAccount: string;
  /** Delete comment */
  deleteComment: string;
  /** Add tag */
  desAddTag: string;
  /** {0} design */
  desBrandDesign: Fill1;
  /** Default (from KESTRIN) */
  desDefault: string;
  /** Building */
  desIconBuilding: string;
  /** Chart */
  desIconChart: string;
  /** Climate */
  desIconClimate: string;
  /** Energy */
  desIconEnergy: string;
  /** Factory */
  desIconFactory: string;
  /** Light */
  desIconLight: string;
  /** Plants */
  desIconPlants: string;
  /** Security */
  desIconSecurity: string;
  /** Vehicle */
  desIconVehicle: string;
  /** Water */
  desIconWater: string;
  /** Cover picture */
  desImage: string;
  /** Picture address */
  desImageAddress: string;
  /** A picture address, or choose one from this phone */
  desImageHint: string;
  /** A picture address has to begin with https:// */
  desImageHttps: string;
  /** Name */
  desName: string;
  /** That file is not a picture. */
  desNoPicture: string;
  /** You may not rename this dashboard. */
  desNoRename: string;
  /** Open as */
  desOpenAs: string;
  /** Photo chosen */
  desPhotoChosen: string;
  /** Choose from gallery */
  desPickGallery: string;
  /** Icons */
  desPresetIcons: string;
  /** Tags */
  desTags: string;
  /** Edit dashboard */
  desTitle: string;
  /** Details */
  details: string;
  /** all events */
  devAllEvents: string;
  /** API keys */
  devApiKeys: string;
  /** Could not reach the server. This is a connection problem, not an empty list. */
  devBackendDown: string;
  /** Copied */
  devCopied: string;
  /** Copy it now; the server will never show this key again. */
  devCopyNow: string;
  /** Could not delete the webhook */
  devDeleteFailed: string;
  /** “{0}” will stop receiving events. */
  devDeleteMsg: Fill1;
  /** Delete the webhook? */
  devDeleteTitle: string;
  /** Edit webhook */
  devEditWebhook: string;
  /** Endpoint URL */
  devEndpoint: string;
  /** Events */
  devEvents: string;
  /** {0, plural, one {{0} recent failure} other {{0} recent failures}} */
  devFailures: Count1;
  /** {0, plural, one {{0} webhook} other {{0} webhooks}} */
  devHooksN: Count1;
  /** API key created */
  devKeyCreated: string;
  /** Could not create the key */
  devKeyFailed: string;
  /** e.g. Reporting script */
  devKeyHint: string;
  /** {0, plural, one {{0} key} other {{0} keys}} */
  devKeysN: Count1;
  /** {0}… · last used {1} */
  devLastUsed: Fill2;
  /** Give the key a name */
  devNameKey: string;
  /** Both the name and the URL are needed */
  devNameUrl: string;
  /** never */
  devNever: string;
  /** New API key */
  devNewKey: string;
  /** New key */
  devNewKeyShort: string;
  /** New webhook */
  devNewWebhook: string;
  /** No webhooks yet. Add an endpoint to receive HMAC-signed platform events. */
  devNoHooks: string;
  /** No API keys yet. Create one to call the KESTRIN REST API from your own scripts. */
  devNoKeys: string;
  /** None selected means every event. */
  devNoneSelected: string;
  /** Revoke */
  devRevoke: string;
  /** Could not revoke the key */
  devRevokeFailed: string;
  /** Anything using “{0}” will stop working straight away. */
  devRevokeMsg: Fill1;
  /** Revoke the key? */
  devRevokeTitle: string;
  /** revoked */
  devRevoked: string;
  /** Could not save the webhook */
  devSaveFailed: string;
  /** Signing secret */
  devSecret: string;
  /** Copy it now; it is only shown when the webhook is created. Use it to check the X-Kestrin-Signature header. */
  devSecretNow: string;
  /** Test */
  devTest: string;
  /** Test failed. Check the URL. */
  devTestFailed: string;
  /** Test delivered */
  devTestOk: string;
  /** Developer */
  devTitle: string;
  /** Could not reach the server */
  devUnreachable: string;
  /** Could not update the webhook */
  devUpdateFailed: string;
  /** Webhooks */
  devWebhooks: string;
  /** Device list */
  deviceList: string;
  /** Device not able to find Wi-Fi nearby */
  deviceNotAbleToFindWifiNearby: string;
  /** No devices found. Make sure that your phone’s Bluetooth is on and the phone is close to your new device. */
  deviceNotFoundMessage: string;
  /** Device profile */
  deviceProfile: string;
  /** Device provisioning */
  deviceProvisioning: string;
  /** {0, plural, one {Device} other {Devices}} */
  devices: Count1;
  /** All {0} slots are in use. */
  dexFull: Fill1;
  /** Other KESTRIN units this device controls directly over your LAN. Pick a device and its address and token fill in by themselves. */
  dexHint: string;
  /** Link a device */
  dexLink: string;
  /** {0} is in slot {1}. Press Save. */
  dexLinked: Fill2;
  /** linked */
  dexLinkedTag: string;
  /** No token. Use “Link a device” to fill it in. */
  dexNoToken: string;
  /** No devices are ready to link yet. They share their pairing details by themselves once they are online. */
  dexNoneReady: string;
  /** Pick a device to link */
  dexPick: string;
  /** Token filled in from the linked device; it is stored when you save. */
  dexTokenAuto: string;
  /** Token stored on the device (never shown). */
  dexTokenStored: string;
  /** any network */
  dfsAnyNetwork: string;
  /** the cloud link */
  dfsCloud: string;
  /** is down for */
  dfsDownFor: string;
  /** Set it to */
  dfsDriveTo: string;
  /** Force an output to a safe state when supervision is lost (for example, stop a pump). It fires once per outage and re-arms when the link is back. */
  dfsHint: string;
  /** If */
  dfsIf: string;
  /** No failsafe rules. Is the device online? */
  dfsNone: string;
  /** s → output */
  dfsSecondsOutput: string;
  /** Data type */
  dgmDataType: string;
  /** Every (s) */
  dgmEvery: string;
  /** Function */
  dgmFunction: string;
  /** Poll any third-party Modbus device: leave Host empty for RS485 RTU, or set an IP for Modbus TCP. Values are sent as telemetry and feed expressions as gN. */
  dgmHint: string;
  /** Host (empty = RS485 RTU) */
  dgmHost: string;
  /** Last value: {0} */
  dgmLast: Fill1;
  /** No response yet */
  dgmNoResponse: string;
  /** No Modbus slots. Is the device online? */
  dgmNone: string;
  /** Offset + */
  dgmOffset: string;
  /** Register */
  dgmRegister: string;
  /** Scale × */
  dgmScale: string;
  /** Slave */
  dgmSlave: string;
  /** Analog (ADC/DAC) */
  dhbAnalog: string;
  /** Scaling · units · thresholds · ramp */
  dhbAnalogSub: string;
  /** The serial bus over the network */
  dhbBridgeSub: string;
  /** Connectivity and integrations */
  dhbConnectivity: string;
  /** Rename · reset the persistent counters */
  dhbCountersSub: string;
  /** Custom protocol */
  dhbCustom: string;
  /** Raw TX/RX frames over TCP, UDP, serial or HTTP */
  dhbCustomSub: string;
  /** Device and network */
  dhbDeviceNetwork: string;
  /** Expressions */
  dhbExpressions: string;
  /** Calculated channels that drive flags, DAC and outputs */
  dhbExpressionsSub: string;
  /** Failsafe when the link is lost */
  dhbFailsafe: string;
  /** Safe output states when supervision is lost */
  dhbFailsafeSub: string;
  /** Pairing · exposed accessories */
  dhbHomekitSub: string;
  /** IFTTT rules */
  dhbIfttt: string;
  /** IF-THEN-ELSE automation that runs on the device */
  dhbIftttSub: string;
  /** Name · on or off · invert */
  dhbInputsSub: string;
  /** Inputs and outputs */
  dhbIo: string;
  /** IR and RF codes */
  dhbIrRf: string;
  /** Learn · send · delete remote codes */
  dhbIrRfSub: string;
  /** Linked devices */
  dhbLinked: string;
  /** Device-to-device control on your LAN · pick and pair */
  dhbLinkedSub: string;
  /** Loops (visual programming) */
  dhbLoops: string;
  /** Blockly editor; opens on the web */
  dhbLoopsSub: string;
  /** Loops */
  dhbLoopsTitle: string;
  /** Directory of remote nodes */
  dhbLoraSub: string;
  /** Miniserver UDP link */
  dhbLoxoneSub: string;
  /** Maintenance */
  dhbMaintenance: string;
  /** Backup · restore · factory reset; opens on the web */
  dhbMaintenanceSub: string;
  /** Matter devices */
  dhbMatterDevices: string;
  /** Add, switch and dim other makers’ plugs and bulbs; opens on the web */
  dhbMatterSub: string;
  /** Energy meters */
  dhbMeters: string;
  /** PZEM / SDM / JSY add-ons · type · wiring · address */
  dhbMetersSub: string;
  /** Modbus map */
  dhbModbus: string;
  /** Poll any third-party meter, PLC or VFD */
  dhbModbusSub: string;
  /** Network */
  dhbNetwork: string;
  /** Wi-Fi · Ethernet · IP; opens on the web */
  dhbNetworkSub: string;
  /** Notification messages */
  dhbNotify: string;
  /** Alert texts and severity per slot */
  dhbNotifySub: string;
  /** Name · mode · pulse · interlock */
  dhbOutputsSub: string;
  /** Local web pages */
  dhbPages: string;
  /** Which pages the device’s own web page shows */
  dhbPagesSub: string;
  /** PID control */
  dhbPid: string;
  /** Closed-loop blocks that drive DAC outputs */
  dhbPidSub: string;
  /** Cloud · HA · MQTT · HTTP · TCP/UDP · serial */
  dhbProtocolsSub: string;
  /** Type · wiring · calibration · polling */
  dhbSensorsSub: string;
  /** SMS and call keywords */
  dhbSms: string;
  /** Control keywords · alert texts · DTMF codes */
  dhbSmsSub: string;
  /** System */
  dhbSystem: string;
  /** Device name · credentials · restart; opens on the web */
  dhbSystemSub: string;
  /** Device setup */
  dhbTitle: string;
  /** Smart Life link · region · credentials */
  dhbTuyaSub: string;
  /** RFID and access-control readers */
  dhbWiegandSub: string;
  /** WLED devices */
  dhbWled: string;
  /** LED controllers on your LAN · name and IP */
  dhbWledSub: string;
  /** Accessory name */
  dhkAccessoryName: string;
  /** Commissioned */
  dhkCommissioned: string;
  /** Debug logging */
  dhkDebug: string;
  /** Turn on {0} */
  dhkEnable: Fill1;
  /** Expose {0} */
  dhkExpose: Fill1;
  /** Exposed accessories */
  dhkExposed: string;
  /** Choose which channels appear in the smart-home app, and name them. */
  dhkExposedHint: string;
  /** Pairing code (enter it in Apple Home): */
  dhkHomekitCode: string;
  /** Pair from Apple Home, Google Home, Alexa or SmartThings: Add device → Matter, with this code: */
  dhkMatterCode: string;
  /** No channels of this kind. */
  dhkNoChannels: string;
  /** This device has no smart-home fabric. */
  dhkNotAvailable: string;
  /** Paired */
  dhkPaired: string;
  /** Ready to pair */
  dhkReady: string;
  /** The device leaves every Matter fabric (Apple, Google, Alexa, SmartThings) and restarts, ready to pair again. */
  dhkRemoveMsg: string;
  /** Remove from fabrics and restart */
  dhkRemoveReboot: string;
  /** Remove from every fabric? */
  dhkRemoveTitle: string;
  /** Save map */
  dhkSaveMap: string;
  /** {0} setup */
  dhkSetup: Fill1;
  /** Setup code */
  dhkSetupCode: string;
  /** Unpair */
  dhkUnpair: string;
  /** The device unpairs from Apple Home and restarts. */
  dhkUnpairMsg: string;
  /** Unpair and restart */
  dhkUnpairReboot: string;
  /** Unpair HomeKit? */
  dhkUnpairTitle: string;
  /** Unpairing; the device is restarting… */
  dhkUnpairing: string;
  /** Could not reach the device. */
  dhkUnreachable: string;
  /** Action */
  difAction: string;
  /** That did not work. Is the device offline? */
  difActionFailed: string;
  /** {0, plural, one {{0} action} other {{0} actions}} */
  difActions: Count1;
  /** Add an action */
  difAddAction: string;
  /** Add a condition */
  difAddCondition: string;
  /** Add rule */
  difAddRule: string;
  /** after {0} */
  difAfter: Fill1;
  /** All of them (AND) */
  difAllAnd: string;
  /** Analog input */
  difAnalogInput: string;
  /** Analog output */
  difAnalogOutput: string;
  /** Any of them (OR) */
  difAnyOr: string;
  /** Channel */
  difChannel: string;
  /** Clear */
  difClear: string;
  /** Command */
  difCommand: string;
  /** Compare */
  difCompare: string;
  /** {0, plural, one {{0} condition} other {{0} conditions}} */
  difConditions: Count1;
  /** Continuously */
  difContinuous: string;
  /** Control a loop */
  difControlLoop: string;
  /** Control a rule */
  difControlRule: string;
  /** Cooldown (s) */
  difCooldown: string;
  /** Counter */
  difCounter: string;
  /** Take one away */
  difDecrement: string;
  /** Delay */
  difDelay: string;
  /** Delay (ms) */
  difDelayMs: string;
  /** Delete rule */
  difDeleteRule: string;
  /** Digital input */
  difDigitalInput: string;
  /** Digital output */
  difDigitalOutput: string;
  /** Turn off */
  difDisable: string;
  /** Turned off */
  difDisabled: string;
  /** Double click */
  difDoubleClick: string;
  /** ELSE */
  difElse: string;
  /** Optional; runs when the conditions are not met */
  difElseHint: string;
  /** {0} else */
  difElseN: Fill1;
  /** Turn on */
  difEnable: string;
  /** Turned on */
  difEnabled: string;
  /** Event (0 = state) */
  difEvent: string;
  /** External device */
  difExternal: string;
  /** Fade (ms) */
  difFadeMs: string;
  /** Falling edge */
  difFalling: string;
  /** Fires */
  difFire: string;
  /** Virtual flag */
  difFlag: string;
  /** High / on */
  difHighOn: string;
  /** IF-THEN-ELSE rules that run on the device, with or without the cloud. Tap a rule to edit it; press and hold to run or delete it. */
  difHint: string;
  /** Hold */
  difHold: string;
  /** Hour (0–23) */
  difHour: string;
  /** IF */
  difIf: string;
  /** Add one */
  difIncrement: string;
  /** Input # */
  difInputNo: string;
  /** IR received */
  difIrReceive: string;
  /** LoRa node */
  difLoraNode: string;
  /** LoRa output */
  difLoraOutput: string;
  /** Low / off */
  difLowOff: string;
  /** Measure */
  difMeasure: string;
  /** Measure (0 = temperature, 1 = humidity) */
  difMeasureTh: string;
  /** Minute (0–59) */
  difMinute: string;
  /** Mode */
  difMode: string;
  /** No rules on this page yet. Add one. */
  difNone: string;
  /** On */
  difOn: string;
  /** On change */
  difOnChange: string;
  /** Output # */
  difOutputNo: string;
  /** Output state */
  difOutputState: string;
  /** Preset (0 = none) */
  difPreset: string;
  /** Protocol received */
  difProtocolRx: string;
  /** Send over a protocol */
  difProtocolTx: string;
  /** Pulse */
  difPulse: string;
  /** Pulse (ms) */
  difPulseMs: string;
  /** How conditions combine */
  difRelation: string;
  /** RF received */
  difRfReceive: string;
  /** Rising edge */
  difRising: string;
  /** Rule {0} */
  difRule: Fill1;
  /** Rule */
  difRuleCard: string;
  /** Rule {0} deleted */
  difRuleDeleted: Fill1;
  /** Rule {0} ran */
  difRuleRun: Fill1;
  /** Rule #{0} */
  difRuleTitle: Fill1;
  /** Run now */
  difRunNow: string;
  /** The device did not accept the rule. */
  difSaveRefused: string;
  /** Save rule */
  difSaveRule: string;
  /** Schedule */
  difSchedule: string;
  /** Sensor */
  difSensor: string;
  /** Set */
  difSet: string;
  /** Set a counter */
  difSetCounter: string;
  /** Set a flag */
  difSetFlag: string;
  /** Single click */
  difSingleClick: string;
  /** Slots {0}–{1} of {2} */
  difSlots: Fill3;
  /** Every rule slot is in use. */
  difSlotsFull: string;
  /** State */
  difState: string;
  /** THEN */
  difThen: string;
  /** Threshold */
  difThreshold: string;
  /** Automation rules */
  difTitle: string;
  /** Trigger */
  difTrigger: string;
  /** Type {0} */
  difType: Fill1;
  /** Value % */
  difValuePct: string;
  /** Zigbee control */
  difZigbeeControl: string;
  /** {0}-{0, plural, one {digit} other {digits}} code */
  digitsCode: Count1;
  /** Add a node */
  dinAddNode: string;
  /** Address */
  dinAddr: string;
  /** America East */
  dinAmericaEast: string;
  /** America West */
  dinAmericaWest: string;
  /** Any */
  dinAny: string;
  /** Bind code: {0} */
  dinBindCode: Fill1;
  /** Bit format */
  dinBitFormat: string;
  /** Bridge */
  dinBridge: string;
  /** Turn on the bridge */
  dinBridgeEnable: string;
  /** Expose the RS485 bus over a raw TCP socket, so remote Modbus tools work as if plugged in here. */
  dinBridgeHint: string;
  /** RS485 ↔ TCP bridge */
  dinBridgeTitle: string;
  /** Use the cellular (GPRS) link */
  dinCellular: string;
  /** China */
  dinChina: string;
  /** Client (push to the Miniserver) */
  dinClient: string;
  /** Connection */
  dinConnection: string;
  /** Credentials */
  dinCredentials: string;
  /** D0 pin */
  dinD0: string;
  /** D1 pin */
  dinD1: string;
  /** Delimiter */
  dinDelimiter: string;
  /** Device ID */
  dinDeviceId: string;
  /** Device secret */
  dinDeviceSecret: string;
  /** Europe */
  dinEurope: string;
  /** Europe West */
  dinEuropeWest: string;
  /** Framing */
  dinFraming: string;
  /** India */
  dinIndia: string;
  /** Local port */
  dinLocalPort: string;
  /** The remote LoRa nodes this gateway talks to: name, room and radio address (0 clears a slot). */
  dinLoraHint: string;
  /** LoRa nodes */
  dinLoraTitle: string;
  /** A UDP link to a Loxone Miniserver; the device can be the server, the client or both. */
  dinLoxoneHint: string;
  /** Miniserver address */
  dinMiniserverAddress: string;
  /** Miniserver link */
  dinMiniserverLink: string;
  /** Miniserver port */
  dinMiniserverPort: string;
  /** This device has no Wiegand slots. */
  dinNoWiegand: string;
  /** Node name */
  dinNodeName: string;
  /** -1 = off */
  dinPinOff: string;
  /** Product ID */
  dinProductId: string;
  /** Reader {0} */
  dinReader: Fill1;
  /** Region */
  dinRegion: string;
  /** Room or area */
  dinRoom: string;
  /** Running; a client is connected · {0} B in / {1} B out */
  dinRunningClient: Fill2;
  /** Running; waiting for a client */
  dinRunningWaiting: string;
  /** Server (listen for the Miniserver) */
  dinServer: string;
  /** Singapore */
  dinSingapore: string;
  /** Status */
  dinStatus: string;
  /** TCP port */
  dinTcpPort: string;
  /** Turn on Tuya cloud */
  dinTuyaEnable: string;
  /** Link this device to the Tuya / Smart Life cloud with your IoT-platform product credentials. */
  dinTuyaHint: string;
  /** Tuya cloud */
  dinTuyaTitle: string;
  /** RFID and access-control readers on D0+D1 GPIO pairs. Card scans are sent as telemetry and can drive IFTTT rules. */
  dinWiegandHint: string;
  /** Wiegand readers */
  dinWiegandTitle: string;
  /** Name each digital input, and invert it if the sensor is wired active-low. */
  dipHint: string;
  /** Input {0} */
  dipInput: Fill1;
  /** Invert (active-low) */
  dipInvert: string;
  /** This device reports no inputs you can set up. */
  dipNone: string;
  /** Input settings */
  dipTitle: string;
  /** Discard changes */
  discardChanges: string;
  /** Call control */
  dmsCallControl: string;
  /** Communication */
  dmsComms: string;
  /** Core */
  dmsCore: string;
  /** DAC dimmer */
  dmsDacDimmer: string;
  /** Device config */
  dmsDeviceConfig: string;
  /** Geofence */
  dmsGeofence: string;
  /** Info */
  dmsInfo: string;
  /** Message text */
  dmsMessageText: string;
  /** Monitor */
  dmsMonitor: string;
  /** This device has no message slots. */
  dmsNoSlots: string;
  /** Notifications */
  dmsNotifications: string;
  /** Alert texts that rules and events send; set the wording and severity for each slot. */
  dmsNotifyHint: string;
  /** Which optional pages the device’s own web page shows. Overview and sign-in are always there. */
  dmsPagesHint: string;
  /** Which optional pages the device’s own web page shows. This is not a production build, so it shows every page anyway. Overview and sign-in are always there. */
  dmsPagesHintDev: string;
  /** RS485 bridge */
  dmsRs485Bridge: string;
  /** SMS control */
  dmsSmsControl: string;
  /** SMS alerts */
  dmsSmsNotify: string;
  /** All my phones */
  dndAllPhones: string;
  /** Normal */
  dndNormal: string;
  /** While it is quiet, notifications arrive without sound or vibration and wait in the list. Critical alarms still ring. The hours follow this phone’s clock, and you can end the quiet time at any moment, either here or from the notification that shows while it lasts. */
  dndNote: string;
  /** On schedule */
  dndOnSchedule: string;
  /** Notifications ring as usual */
  dndQuietOff: string;
  /** Notifications are quiet */
  dndQuietOn: string;
  /** The same hours on every phone you use */
  dndSameHours: string;
  /** Quiet at the same hours every day */
  dndScheduleSub: string;
  /** Silenced */
  dndSilenced: string;
  /** Quiet hours for this phone’s notifications */
  dndSubtitle: string;
  /** Until you turn it off */
  dndUntilOff: string;
  /** Delay time */
  docDelayTime: string;
  /** Group {0} */
  docGroup: Fill1;
  /** Name each relay, pick how it behaves, and group outputs that must never be on together. */
  docHint: string;
  /** Hold on */
  docHoldOn: string;
  /** Interlock group */
  docInterlock: string;
  /** Invert */
  docInvert: string;
  /** Jog on-time */
  docJogTime: string;
  /** Jogging */
  docJogging: string;
  /** This device reports no outputs you can set up. */
  docNone: string;
  /** Output {0} */
  docOutput: Fill1;
  /** Save output settings */
  docSave: string;
  /** Output settings */
  docTitle: string;
  /** Domain */
  domain: string;
  /** Done */
  done: string;
  /** PID block {0} */
  dpiBlock: Fill1;
  /** DAC output # */
  dpiDacOut: string;
  /** Each block runs on the device: PV source → PID → DAC output (0–100 %). Reverse-acting means cooling. Saving resets the integrators. */
  dpiHint: string;
  /** PV {0} · out {1}% */
  dpiLive: Fill2;
  /** No PID blocks. Is the device online? */
  dpiNone: string;
  /** Out max */
  dpiOutMax: string;
  /** Out min */
  dpiOutMin: string;
  /** Period (s) */
  dpiPeriod: string;
  /** Reverse-acting (cooling) */
  dpiReverse: string;
  /** Source */
  dpiSource: string;
  /** Source # */
  dpiSourceNumber: string;
  /** ADC (aN) */
  dpiSrcAdc: string;
  /** Expression (eN) */
  dpiSrcExpr: string;
  /** Client ID */
  dprClientId: string;
  /** KESTRIN Cloud */
  dprCloud: string;
  /** Connect to the cloud */
  dprCloudEnable: string;
  /** MQTT to the KESTRIN platform. */
  dprCloudHint: string;
  /** Once this is saved, the app no longer reaches the device. It can only be switched on again on site, on the device’s own web page. */
  dprCloudOff: string;
  /** Could not load the protocol settings. */
  dprCouldNotLoad: string;
  /** Turn on custom MQTT */
  dprCustomEnable: string;
  /** Custom MQTT broker */
  dprCustomMqtt: string;
  /** Auto-discovery */
  dprDiscovery: string;
  /** Publish entities so Home Assistant finds the device by itself. */
  dprDiscoveryHint: string;
  /** Turn on Home Assistant MQTT */
  dprHaEnable: string;
  /** Cloud, Home Assistant, MQTT, HTTP, raw TCP/UDP and the serial ports. Saving restarts the connections that changed. */
  dprHint: string;
  /** Local HTTP API */
  dprHttp: string;
  /** Turn on the HTTP API */
  dprHttpEnable: string;
  /** Local address */
  dprLocalAddress: string;
  /** The device is offline, so its protocol settings could not be read. */
  dprOffline: string;
  /** Raw TCP and UDP */
  dprRaw: string;
  /** RS232 port */
  dprRs232: string;
  /** Turn on RS232 */
  dprRs232Enable: string;
  /** RS485 port */
  dprRs485: string;
  /** Turn on RS485 */
  dprRs485Enable: string;
  /** Protocol settings saved. The device restarts its connections. */
  dprSaved: string;
  /** API secret */
  dprSecret: string;
  /** TCP client */
  dprTcpClient: string;
  /** TCP server */
  dprTcpServer: string;
  /** TCP server port */
  dprTcpServerPort: string;
  /** Protocols */
  dprTitle: string;
  /** UDP client */
  dprUdpClient: string;
  /** UDP server */
  dprUdpServer: string;
  /** UDP server port */
  dprUdpServerPort: string;
  /** Add a driver */
  drAdd: string;
  /** {0, plural, one {{0} driver} other {{0} drivers}} */
  drCount: Count1;
  /** Edit driver */
  drEdit: string;
  /** Harsh driving */
  drHarsh: string;
  /** Licence {0} */
  drLic: Fill1;
  /** Licence number (if you want) */
  drLicence: string;
  /** New driver */
  drNew: string;
  /** Not enough history yet */
  drNoHistory: string;
  /** No drivers yet */
  drNone: string;
  /** Add drivers to see how each of them drives. */
  drNoneBody: string;
  /** Phone (if you want) */
  drPhone: string;
  /** Remove {0}? */
  drRemove: Fill1;
  /** Two-point calibration */
  dseCal: string;
  /** Echo pin */
  dseEcho: string;
  /** Water flow */
  dseFlow: string;
  /** GPIO pin */
  dseGpio: string;
  /** Pick a sensor type for each slot and set its wiring, then calibrate raw-to-real scaling if needed. */
  dseHint: string;
  /** I2C address */
  dseI2c: string;
  /** This device has no sensor slots. */
  dseNone: string;
  /** Read every (ms) */
  dsePoll: string;
  /** Internal pull-up */
  dsePullup: string;
  /** Pulses per turn */
  dsePulses: string;
  /** Raw */
  dseRaw: string;
  /** RPM counter */
  dseRpm: string;
  /** Samples to average */
  dseSamples: string;
  /** Scaled */
  dseScaled: string;
  /** Sensor {0} */
  dseSensor: Fill1;
  /** Show on the device screen */
  dseShowScreen: string;
  /** Slave address */
  dseSlave: string;
  /** Sensor settings */
  dseTitle: string;
  /** Unit */
  dseUnit: string;
  /** App view */
  dshApp: string;
  /** Drawn by the app, made for this phone. */
  dshAppHint: string;
  /** Automatic */
  dshAuto: string;
  /** The best view that the dashboard has. */
  dshAutoHint: string;
  /** Your names, covers and pins could not be loaded */
  dshChoicesFailed: string;
  /** That picture is too big. Choose a smaller one. */
  dshCoverTooBig: string;
  /** Export as JSON */
  dshExport: string;
  /** The file holds all that is on the dashboard, such as device ids and the addresses and passwords of cameras. Give it only to people you trust. */
  dshExportAsk: string;
  /** That did not work. Try again in a moment. */
  dshFailed: string;
  /** You do not have permission to do that. */
  dshForbidden: string;
  /** Make private */
  dshMakePrivate: string;
  /** The dashboard is private now */
  dshNowPrivate: string;
  /** The dashboard is public now */
  dshNowPublic: string;
  /** Only you see these, on all your devices. */
  dshOnlyYou: string;
  /** Opens as */
  dshOpensAs: string;
  /** Own design */
  dshOwn: string;
  /** Own design */
  dshOwnBadge: string;
  /** The KESTRIN design, every time. */
  dshOwnHint: string;
  /** Name, cover and tags */
  dshPersonalize: string;
  /** Pin */
  dshPin: string;
  /** It was not pinned. Try again. */
  dshPinFailed: string;
  /** Pinned */
  dshPinned: string;
  /** Your plan includes {0, plural, one {{0} dashboard} other {{0} dashboards}}, and all of them are in use. Delete one first, or ask for a bigger plan on Plan & usage. */
  dshPlanFull: Count1;
  /** Public */
  dshPublic: string;
  /** Anyone with the link will see everything on “{0}”, without signing in. */
  dshPublicAsk: Fill1;
  /** Public link */
  dshPublicLink: string;
  /** Standard */
  dshStandard: string;
  /** The standard dashboard, every time. */
  dshStandardHint: string;
  /** Unpin */
  dshUnpin: string;
  /** Call DTMF */
  dstCallDtmf: string;
  /** The DTMF digits pressed during a voice call to work the channel. */
  dstCallHint: string;
  /** No slots. Is the LTE modem missing? */
  dstNoSlots: string;
  /** SMS control */
  dstSmsControl: string;
  /** The keyword an incoming SMS must contain to work the matching channel (for example "PUMP ON"). */
  dstSmsControlHint: string;
  /** SMS alerts */
  dstSmsNotify: string;
  /** The message sent when the matching alert fires. */
  dstSmsNotifyHint: string;
  /** Change */
  dtChangeWhy: string;
  /** Faults: {0} */
  dtFaultsN: Fill1;
  /** For {0} */
  dtFor: Fill1;
  /** Give reasons on the website */
  dtGiveReasons: string;
  /** Shifts and downtime could not be loaded */
  dtLoadFailed: string;
  /** {0} lost */
  dtLost: Fill1;
  /** No time lost */
  dtLostNone: string;
  /** There are no reasons to choose from yet: add them under Shifts & reasons. */
  dtNoReasons: string;
  /** No shifts are set, so each day counts as one. */
  dtNoShifts: string;
  /** No reason given yet */
  dtNotSaid: string;
  /** Note (optional) */
  dtNoteOptional: string;
  /** Now */
  dtNow: string;
  /** Nothing stopped in this time. */
  dtParetoEmpty: string;
  /** Where the time went */
  dtParetoTitle: string;
  /** Planned */
  dtPlanned: string;
  /** Break */
  dtRsBreak: string;
  /** Breakdown */
  dtRsBreakdown: string;
  /** Planned maintenance */
  dtRsMaintenance: string;
  /** Waiting for material */
  dtRsMaterial: string;
  /** Other */
  dtRsOther: string;
  /** No operator */
  dtRsPeople: string;
  /** Power cut */
  dtRsPower: string;
  /** Quality check */
  dtRsQuality: string;
  /** Setup or changeover */
  dtRsSetup: string;
  /** Tool change */
  dtRsTooling: string;
  /** running */
  dtRunningShare: string;
  /** {0}% explained */
  dtSaid: Fill1;
  /** Said by {0} */
  dtSaidBy: Fill1;
  /** Say why */
  dtSayWhy: string;
  /** Shift {0} */
  dtShiftName: Fill1;
  /** Shift by shift */
  dtShiftsTitle: string;
  /** Still stopped, {0} so far */
  dtStill: Fill1;
  /** No stops of two minutes or more. */
  dtStopsEmpty: string;
  /** Stops of two minutes or more. Anyone here can say why. */
  dtStopsHint: string;
  /** Stops: {0} */
  dtStopsN: Fill1;
  /** Stops */
  dtStopsTitle: string;
  /** Shifts and downtime */
  dtTitle: string;
  /** Time lost, shift by shift, and why */
  dtTitleBody: string;
  /** Fault, no reason given */
  dtUnFault: string;
  /** Idle, no reason given */
  dtUnIdle: string;
  /** Setup, no reason given */
  dtUnSetup: string;
  /** Unplanned */
  dtUnplanned: string;
  /** The bars in full colour make up most of the time lost. */
  dtVital: string;
  /** Why {0} stopped */
  dtWhyStopped: Fill1;
  /** 24 hours */
  dtWin1: string;
  /** 30 days */
  dtWin30: string;
  /** 7 days */
  dtWin7: string;
  /** Time to look at */
  dtWindow: string;
  /** Duration */
  duration: string;
  /** Add device */
  dvAddDevice: string;
  /** Add to favourites */
  dvAddFav: string;
  /** + Room */
  dvAddRoomChip: string;
  /** Add to group… */
  dvAddToGroup: string;
  /** All devices */
  dvAllDevices: string;
  /** All homes */
  dvAllHomes: string;
  /** All off */
  dvAllOff: string;
  /** All on */
  dvAllOn: string;
  /** All rooms */
  dvAllRooms: string;
  /** Any tag */
  dvAnyTag: string;
  /** Brightness */
  dvBrightness: string;
  /** Couldn't reach {0} */
  dvCantReach: Fill1;
  /** Check your connection and try again. */
  dvCheckConnection: string;
  /** Copy device ID */
  dvCopyId: string;
  /** Couldn't load customers */
  dvCustomersFailed: string;
  /** Delete */
  dvDelete: string;
  /** “{0}” will be permanently removed. This cannot be undone. */
  dvDeleteBody: Fill1;
  /** Delete failed */
  dvDeleteFailed: string;
  /** Delete failed: {0} */
  dvDeleteFailedWhy: Fill1;
  /** Delete group */
  dvDeleteGroup: string;
  /** Delete room */
  dvDeleteRoom: string;
  /** Delete device? */
  dvDeleteTitle: string;
  /** Deleted “{0}” */
  dvDeleted: Fill1;
  /** Details & configuration */
  dvDetailsConfig: string;
  /** {0, plural, one {{0} device} other {{0} devices}} */
  dvDeviceCount: Count1;
  /** Couldn't load this device */
  dvDeviceLoadFailed: string;
  /** Device name */
  dvDeviceName: string;
  /** Devices */
  dvDevices: string;
  /** Devices in “{0}” */
  dvDevicesIn: Fill1;
  /** Edit devices */
  dvEditDevices: string;
  /** The favourite was not saved. Check the connection and try again. */
  dvFavouriteNotSaved: string;
  /** Favourites */
  dvFavourites: string;
  /** Couldn't control the group */
  dvGroupControlFailed: string;
  /** Couldn't create the group */
  dvGroupCreateFailed: string;
  /** Group name */
  dvGroupName: string;
  /** Type: {0} */
  dvGroupType: Fill1;
  /** Group type */
  dvGroupTypeTitle: string;
  /** Couldn't update the group */
  dvGroupUpdateFailed: string;
  /** Groups */
  dvGroups: string;
  /** Groups for “{0}” */
  dvGroupsFor: Fill1;
  /** Device ID copied */
  dvIdCopied: string;
  /** ID {0} */
  dvIdLine: Fill1;
  /** Dimmer */
  dvKindDimmer: string;
  /** Light */
  dvKindLight: string;
  /** Switch */
  dvKindSwitch: string;
  /** Couldn't load devices */
  dvLoadFailed: string;
  /** Move to room… */
  dvMoveToRoom: string;
  /** It shows as {0} again. */
  dvNameCleared: Fill1;
  /** Everyone in your company sees this name. */
  dvNameForEveryone: string;
  /** Leave it empty to show its ID. The ID {0} stays as it is. */
  dvNameIdHint: Fill1;
  /** Needs attention */
  dvNeedsAttention: string;
  /** New */
  dvNew: string;
  /** New group */
  dvNewGroup: string;
  /** New room */
  dvNewRoom: string;
  /** No customers */
  dvNoCustomers: string;
  /** No devices yet */
  dvNoDevices: string;
  /** Add your first device to see it here. */
  dvNoDevicesBody: string;
  /** No groups yet — create one. */
  dvNoGroups: string;
  /** No matches */
  dvNoMatches: string;
  /** Try another name or filter. */
  dvNoMatchesBody: string;
  /** No rooms yet — create one. */
  dvNoRooms: string;
  /** Offline */
  dvOffline: string;
  /** Online */
  dvOnline: string;
  /** Open controls */
  dvOpenControls: string;
  /** Remove from this account */
  dvRelease: string;
  /** KESTRIN support releases it for its next owner */
  dvReleaseBody: string;
  /** Remove from favourites */
  dvRemoveFav: string;
  /** Rename */
  dvRename: string;
  /** Rename device */
  dvRenameDevice: string;
  /** Couldn't rename the device */
  dvRenameFailed: string;
  /** Rename failed: {0} */
  dvRenameFailedWhy: Fill1;
  /** Rename group */
  dvRenameGroup: string;
  /** Rename room */
  dvRenameRoom: string;
  /** Renamed to “{0}” */
  dvRenamed: Fill1;
  /** Couldn't control the room */
  dvRoomControlFailed: string;
  /** Couldn't create the room */
  dvRoomCreateFailed: string;
  /** Room name */
  dvRoomName: string;
  /** {0, plural, one {{0} on} other {{0} on}} */
  dvRoomOn: Count1;
  /** Couldn't update the room */
  dvRoomUpdateFailed: string;
  /** Rooms for “{0}” */
  dvRoomsFor: Fill1;
  /** Save */
  dvSave: string;
  /** Search devices */
  dvSearch: string;
  /** Choose a device to control it */
  dvSelectToControl: string;
  /** Share with customer */
  dvShareCustomer: string;
  /** Couldn't share the device */
  dvShareFailed: string;
  /** Share “{0}” with… */
  dvShareWith: Fill1;
  /** Shared “{0}” with {1} */
  dvShared: Fill2;
  /** {0} total · {1} online */
  dvSubtitle: Fill2;
  /** Still on: {0} */
  dvStillOn: Fill1;
  /** Turning off {0}… */
  dvTurningOff: Fill1;
  /** Turning on {0}… */
  dvTurningOn: Fill1;
  /** With alarms */
  dvWithAlarms: string;
  /** Your company lets only its administrators make API keys. */
  dvwAdminsOnly: string;
  /** Your company does not allow a key to last that long. Choose a shorter time. */
  dvwBadDays: string;
  /** This does not work in the demo. */
  dvwDemo: string;
  /** You do not have permission to do that. */
  dvwForbidden: string;
  /** That is no longer there. Reload the page. */
  dvwGone: string;
  /** Your company has turned API keys off. */
  dvwKeysOff: string;
  /** Give it a name. */
  dvwNameRequired: string;
  /** This is part of the Growth plan. Ask your company administrator. */
  dvwNotInPlan: string;
  /** That address is inside a private network, so KESTRIN cannot reach it. Use an address on the internet. */
  dvwPrivate: string;
  /** The address starts https:// (or http://). */
  dvwUrlHttp: string;
  /** Critical alarm */
  dwCritical: string;
  /** Fault: {0} */
  dwFault: Fill1;
  /** Major alarm */
  dwMajor: string;
  /** Never connected */
  dwNeverConnected: string;
  /** Offline for {0} d */
  dwOfflineD: Fill1;
  /** Offline for {0} h */
  dwOfflineH: Fill1;
  /** Offline for over an hour */
  dwOfflineHour: string;
  /** Offline for {0} min */
  dwOfflineMin: Fill1;
  /** Firmware update failed */
  dwOtaFailed: string;
  /** {0} d {1} h */
  dwUptimeDH: Fill2;
  /** {0} h {1} min */
  dwUptimeHM: Fill2;
  /** {0} min */
  dwUptimeM: Fill1;
  /** Very weak signal */
  dwWeakSignal: string;
  /** added */
  dwlAdded: string;
  /** Found on your network */
  dwlFound: string;
  /** All {0} WLED slots are in use. */
  dwlFull: Fill1;
  /** WLED controllers on your LAN that this device drives (JSON API). {0} slots; clearing the name and host deletes a slot. Live colour control is on the Controls page. */
  dwlHint: Fill1;
  /** No WLED controllers found. Make sure they are powered and on the same network. */
  dwlNoneFound: string;
  /** Scan the network */
  dwlScan: string;
  /** The network could not be scanned */
  dwlScanFailed: string;
  /** The report was capped at 5000 rows; export CSV for the full data set. */
  dxeCapPdf: string;
  /** Showing the first 50000 points; narrow the range or keys for a complete export. */
  dxeCapPoints: string;
  /** Clear all */
  dxeClearAll: string;
  /** Clear all */
  dxeClearKeys: string;
  /** Export CSV */
  dxeCsv: string;
  /** Exported CSV: {0, plural, one {{0} row} other {{0} rows}} × {1, plural, one {{1} key} other {{1} keys}}. */
  dxeCsvDone: Count2;
  /** Custom range… */
  dxeCustom: string;
  /** End time */
  dxeEnd: string;
  /** The export failed: {0} */
  dxeFailed: Fill1;
  /** Telemetry keys */
  dxeKeys: string;
  /** Could not load the telemetry keys for this device. */
  dxeKeysFailed: string;
  /** Last 24 hours */
  dxeLast24h: string;
  /** Last 30 days */
  dxeLast30d: string;
  /** Last 7 days */
  dxeLast7d: string;
  /** Last hour */
  dxeLastHour: string;
  /** No data in the selected window. */
  dxeNoData: string;
  /** Could not load the devices. */
  dxeNoDevices: string;
  /** This device has no telemetry keys. */
  dxeNoKeys: string;
  /** The end time must be after the start time */
  dxeOrder: string;
  /** Export PDF */
  dxePdf: string;
  /** Exported PDF: {0, plural, one {{0} row} other {{0} rows}} across {1, plural, one {{1} key} other {{1} keys}}. */
  dxePdfDone: Count2;
  /** Select all */
  dxeSelectAll: string;
  /** {0, plural, one {{0} key selected · CSV is a full spreadsheet, PDF a printable report} other {{0} keys selected · CSV is a full spreadsheet, PDF a printable report}} */
  dxeSelected: Count1;
  /** Start time */
  dxeStart: string;
  /** {0} telemetry export */
  dxeSubject: Fill1;
  /** Tap to choose a from–to range */
  dxeTapRange: string;
  /** Tap to retry */
  dxeTapRetry: string;
  /** Data export */
  dxeTitle: string;
  /** Time window */
  dxeWindow: string;
  /** → DAC % */
  dxpDac: string;
  /** error */
  dxpError: string;
  /** → flag */
  dxpFlag: string;
  /** Formula */
  dxpFormula: string;
  /** Formulas over sensors (sN), ADC (aN), DAC (dN), inputs (iN), outputs (oN), flags (fN), counters (cN), Modbus (gN) and expressions (eN). Functions: abs/min/max/clamp, hyst(x,hi,lo), tis(x,secs), zscore(x,α). A slot can drive a flag, DAC or output. */
  dxpHint: string;
  /** no target */
  dxpNoTarget: string;
  /** No expression slots. Is the device online? */
  dxpNone: string;
  /** → output */
  dxpOutput: string;
  /** Target */
  dxpTarget: string;
  /** Accent colour */
  edAccent: string;
  /** Add widget */
  edAdd: string;
  /** Add variable */
  edAddVariable: string;
  /** Add zone */
  edAddZone: string;
  /** Address */
  edAddress: string;
  /** Admins only */
  edAdminsOnly: string;
  /** Hidden from everyone who is not an admin. */
  edAdminsOnlyHint: string;
  /** Align */
  edAlign: string;
  /** Bottom */
  edAlignBottom: string;
  /** Centre */
  edAlignCentre: string;
  /** Left */
  edAlignLeft: string;
  /** Middle */
  edAlignMiddle: string;
  /** Right */
  edAlignRight: string;
  /** Top */
  edAlignTop: string;
  /** All day */
  edAllDay: string;
  /** Area */
  edArea: string;
  /** Arrange */
  edArrange: string;
  /** Global background */
  edBackground: string;
  /** One back */
  edBackward: string;
  /** Groups */
  edBins: string;
  /** Button text */
  edButtonText: string;
  /** Calm */
  edCalm: string;
  /** Stop the slow wash across the cards, for a wall panel that should sit still */
  edCalmHint: string;
  /** Chart window (h) */
  edChartWindow: string;
  /** Choices */
  edChoices: string;
  /** One a line: what it says = what is sent */
  edChoicesHint: string;
  /** {0, plural, one {1 chosen} other {{0} chosen}} */
  edChosenCount: Count1;
  /** Clear */
  edClear: string;
  /** Colour */
  edColour: string;
  /** Columns */
  edColumns: string;
  /** Command */
  edCommand: string;
  /** Compare with the period before */
  edCompare: string;
  /** Ask before sending */
  edConfirm: string;
  /** Question to ask */
  edConfirmText: string;
  /** Keep yours and theirs stays in the version history, or take theirs and lose your changes. */
  edConflictBody: string;
  /** {0} saved it while you were editing. */
  edConflictBy: Fill1;
  /** Someone else saved this dashboard */
  edConflictTitle: string;
  /** Copied. Paste it in any zone. */
  edCopied: string;
  /** Copy */
  edCopy: string;
  /** Copy look */
  edCopyLook: string;
  /** Critical at */
  edCrit: string;
  /** Dark */
  edDark: string;
  /** Dashboard name */
  edDashName: string;
  /** Dashboard settings */
  edDashSettings: string;
  /** What it shows */
  edData: string;
  /** Days */
  edDays: string;
  /** Decimals */
  edDecimals: string;
  /** Device */
  edDevice: string;
  /** {0, plural, one {{0} device} other {{0} devices}} */
  edDevicesCount: Count1;
  /** Devices from */
  edDevicesFrom: string;
  /** Devices on this dashboard */
  edDevicesOn: string;
  /** Only these are offered in this dashboard’s device lists and when it is viewed as another device. Pick devices, kinds of device, or both. */
  edDevicesOnHint: string;
  /** Digits */
  edDigits: string;
  /** Duplicate */
  edDuplicate: string;
  /** Duplicate zone */
  edDuplicateZone: string;
  /** Every device */
  edEveryDevice: string;
  /** Every place */
  edEveryPlace: string;
  /** Export */
  edExport: string;
  /** Fill the screen */
  edFill: string;
  /** Scale rows so the zone uses the full height */
  edFillHint: string;
  /** Whole picture */
  edFitContain: string;
  /** Fill the zone */
  edFitCover: string;
  /** One forward */
  edForward: string;
  /** From */
  edFrom: string;
  /** Full width */
  edFull: string;
  /** Open the full designer */
  edFullDesigner: string;
  /** Pins on a picture, table rows, extra lines, rules and 3D scenes are set up there. */
  edFullDesignerHint: string;
  /** Grid */
  edGrid: string;
  /** Show grid lines */
  edGridLines: string;
  /** Charts */
  edGroupCharts: string;
  /** Controls */
  edGroupControls: string;
  /** Dials */
  edGroupDials: string;
  /** Readings */
  edGroupReadings: string;
  /** Status */
  edGroupStatus: string;
  /** Half width */
  edHalf: string;
  /** Height */
  edHeight: string;
  /** Tap a tile to change it. */
  edHint: string;
  /** Tap a tile to choose it. Drag it to move it, or its handles to size it. */
  edHintGrid: string;
  /** Tap tiles to add them or take them away. Drag one to move them all. */
  edHintSeveral: string;
  /** Version history ({0}) */
  edHistory: Fill1;
  /** A copy is kept each time you save. */
  edHistoryHint: string;
  /** Hours shown */
  edHours: string;
  /** Formatted text (HTML) */
  edHtml: string;
  /** Icon */
  edIcon: string;
  /** Imperial */
  edImperial: string;
  /** Import */
  edImport: string;
  /** That file is not an KESTRIN dashboard. */
  edImportBad: string;
  /** Brought in. Save to keep it. */
  edImported: string;
  /** Keep mine */
  edKeepMine: string;
  /** Bar */
  edKindBar: string;
  /** Bars */
  edKindBars: string;
  /** Battery */
  edKindBattery: string;
  /** Button */
  edKindButton: string;
  /** Dimmer */
  edKindDimmer: string;
  /** Door */
  edKindDoor: string;
  /** Energy */
  edKindEnergy: string;
  /** Fan */
  edKindFan: string;
  /** Gauge */
  edKindGauge: string;
  /** Humidity */
  edKindHumidity: string;
  /** Lamp */
  edKindLamp: string;
  /** Line */
  edKindLine: string;
  /** Motion */
  edKindMotion: string;
  /** Plug */
  edKindPlug: string;
  /** Ring */
  edKindRing: string;
  /** Switch */
  edKindSwitch: string;
  /** Tank */
  edKindTank: string;
  /** Temperature */
  edKindTemperature: string;
  /** Value */
  edKindValue: string;
  /** Kinds of device */
  edKinds: string;
  /** A dashboard keeps at least one zone. */
  edLastZone: string;
  /** Latest */
  edLatest: string;
  /** Layer */
  edLayer: string;
  /** Desktop */
  edLayoutDesktop: string;
  /** Phone */
  edLayoutPhone: string;
  /** Tablet */
  edLayoutTablet: string;
  /** Leave */
  edLeave: string;
  /** Your changes will be lost. */
  edLeaveBody: string;
  /** Leave without saving? */
  edLeaveTitle: string;
  /** Less {0} */
  edLess: Fill1;
  /** Light */
  edLight: string;
  /** Live data */
  edLiveData: string;
  /** Lock */
  edLock: string;
  /** Kept where it is: it cannot be moved, sized or removed. */
  edLockHint: string;
  /** Locked. Unlock it to move, size or remove it. */
  edLocked: string;
  /** Look copied. Choose tiles, then Paste look. */
  edLookCopied: string;
  /** Highest */
  edMax: string;
  /** Lines kept */
  edMaxLines: string;
  /** Medium */
  edMedium: string;
  /** Metric */
  edMetric: string;
  /** Lowest */
  edMin: string;
  /** On only while held */
  edMomentary: string;
  /** Fixed-width letters */
  edMono: string;
  /** More {0} */
  edMore: Fill1;
  /** More */
  edMoreTools: string;
  /** Move left */
  edMoveLeft: string;
  /** Move right */
  edMoveRight: string;
  /** Move to zone */
  edMoveToZone: string;
  /** Moved to {0} */
  edMovedTo: Fill1;
  /** Name */
  edName: string;
  /** This reading has no switch command. Set it up in the full designer. */
  edNoCommand: string;
  /** This dashboard has no design yet. The full designer starts one. */
  edNoDesign: string;
  /** No device matches. */
  edNoDevicesMatch: string;
  /** No readings from this device yet. Type the key of one. */
  edNoReadings: string;
  /** No widget matches. */
  edNoWidgetMatch: string;
  /** None */
  edNone: string;
  /** You do not have permission for one of these changes. */
  edNotAllowed: string;
  /** Off value */
  edOffValue: string;
  /** Add */
  edOffset: string;
  /** On value */
  edOnValue: string;
  /** Edit on this phone */
  edOpen: string;
  /** A tap opens */
  edOpens: string;
  /** Nothing */
  edOpensNothing: string;
  /** Its own settings */
  edOptions: string;
  /** Other devices */
  edOtherDevices: string;
  /** Output */
  edOutputNo: string;
  /** Limits and steps are for the device’s own number, not for the one shown. */
  edOwnLimits: string;
  /** Paste */
  edPaste: string;
  /** Paste look */
  edPasteLook: string;
  /** Devices */
  edPickDevices: string;
  /** Choose a picture */
  edPickPicture: string;
  /** That picture could not be read. */
  edPictureBad: string;
  /** Place */
  edPlace: string;
  /** Hint in the box */
  edPlaceholder: string;
  /** Export and import */
  edPortability: string;
  /** Prompt */
  edPrompt: string;
  /** Text in the code */
  edQrText: string;
  /** Reading */
  edReading: string;
  /** Reading devices… */
  edReadingDevices: string;
  /** Redo (Ctrl+Shift+Z) */
  edRedo: string;
  /** Refresh (s) */
  edRefresh: string;
  /** Remove */
  edRemove: string;
  /** Remove the picture */
  edRemovePicture: string;
  /** Remove zone */
  edRemoveZone: string;
  /** Its widgets go with it. Undo brings them back. */
  edRemoveZoneBody: string;
  /** Removed */
  edRemoved: string;
  /** Ask for a PIN */
  edRequirePin: string;
  /** Restore */
  edRestore: string;
  /** Restored. Save to keep it. */
  edRestored: string;
  /** You had not saved your last changes to this dashboard. Restore them? */
  edResume: string;
  /** Row height (px) */
  edRowHeight: string;
  /** Save */
  edSave: string;
  /** Could not save. Your changes are still here. */
  edSaveFailed: string;
  /** Saved */
  edSaved: string;
  /** Multiply by */
  edScale: string;
  /** Search devices */
  edSearchDevices: string;
  /** Search widgets */
  edSearchWidgets: string;
  /** Done */
  edSelectDone: string;
  /** Choose several */
  edSelectSeveral: string;
  /** Settings */
  edSettings: string;
  /** Short */
  edShort: string;
  /** Show times */
  edShowTimes: string;
  /** Shown between */
  edShownBetween: string;
  /** Size */
  edSize: string;
  /** Spread */
  edSpread: string;
  /** Evenly across */
  edSpreadAcross: string;
  /** Evenly down */
  edSpreadDown: string;
  /** Step */
  edStep: string;
  /** Look */
  edSurface: string;
  /** Take theirs */
  edTakeTheirs: string;
  /** Tall */
  edTall: string;
  /** Extra tall */
  edTaller: string;
  /** Thickness */
  edThickness: string;
  /** Tile */
  edTile: string;
  /** Edit layout */
  edTitle: string;
  /** To */
  edTo: string;
  /** To the back */
  edToBack: string;
  /** To the front */
  edToFront: string;
  /** Undo */
  edUndo: string;
  /** Unit */
  edUnit: string;
  /** Unlock */
  edUnlock: string;
  /** Use {0} */
  edUseKey: Fill1;
  /** Variable: {0} */
  edVariable: Fill1;
  /** Device variables */
  edVariables: string;
  /** Pick a variable as the device of a widget, or of something in a 3D view, to reuse this design across devices. */
  edVariablesHint: string;
  /** Warn at */
  edWarn: string;
  /** The whole place */
  edWholePlace: string;
  /** Width */
  edWidth: string;
  /** Wrap long lines */
  edWrap: string;
  /** Fill with zeros */
  edZeroPad: string;
  /** Zone */
  edZone: string;
  /** Colour behind */
  edZoneColour: string;
  /** {0} copy */
  edZoneCopy: Fill1;
  /** Zone name */
  edZoneName: string;
  /** Zone {0} */
  edZoneNumbered: Fill1;
  /** Picture behind */
  edZonePicture: string;
  /** Edge */
  edge: string;
  /** Edit */
  edit: string;
  /** Edit profile */
  editProfile: string;
  /** Edited */
  edited: string;
  /** 30 days */
  eg30d: string;
  /** 7 days */
  eg7d: string;
  /** Acknowledge all */
  egAckAll: string;
  /** Could not acknowledge. Try again. */
  egAckFailed: string;
  /** Add a time window */
  egAddWindow: string;
  /** Alerts ({0}) */
  egAlerts: Fill1;
  /** Could not load the energy alerts */
  egAlertsFailed: string;
  /** Average */
  egAverage: string;
  /** Average power factor */
  egAvgPf: string;
  /** Carbon */
  egCarbon: string;
  /** Cost ({0}) */
  egColCost: Fill1;
  /** Day */
  egColDay: string;
  /** Device */
  egColDevice: string;
  /** Peak (W) */
  egColPeak: string;
  /** Total cost ({0}) */
  egColTotalCost: Fill1;
  /** Total kWh */
  egColTotalKwh: string;
  /** Set up this meter */
  egConfigure: string;
  /** Cost so far */
  egCostSoFar: string;
  /** Currency */
  egCurrency: string;
  /** Current */
  egCurrent: string;
  /** Billing cycle */
  egCycle: string;
  /** Could not load the billing cycle */
  egCycleFailed: string;
  /** Power demand */
  egDemand: string;
  /** Estimated cost */
  egEstCost: string;
  /** Frequency */
  egFreq: string;
  /** Worked out by the server */
  egFromServer: string;
  /** Could not load the history */
  egHistoryFailed: string;
  /** Live */
  egLive: string;
  /** Live meters */
  egLiveMeters: string;
  /** Live power */
  egLivePower: string;
  /** Where it goes */
  egLoadShare: string;
  /** Meters */
  egMeters: string;
  /** Could not load the meters */
  egMetersFailed: string;
  /** No history recorded yet */
  egNoHistory: string;
  /** No energy meters reporting */
  egNoMeters: string;
  /** Add a PZEM, SDM or JSY meter in a device’s energy settings, and make sure the device is online. */
  egNoMetersBody: string;
  /** Projected to go over your budget this cycle. */
  egOverBudget: string;
  /** Peak */
  egPeak: string;
  /** Energy per day (kWh) */
  egPerDay: string;
  /** Energy per hour (kWh) */
  egPerHour: string;
  /** Projected */
  egProjected: string;
  /** Rate per kWh ({0}) */
  egRate: Fill1;
  /** {0, plural, one {{0} live meter} other {{0} live meters}}, {1} */
  egSubtitle: Count2;
  /** Could not load the tariff */
  egTariffFailed: string;
  /** Energy */
  egTitle: string;
  /** Total energy */
  egTotalEnergy: string;
  /** Time-of-use pricing */
  egTou: string;
  /** Hours outside every window use the flat rate. Bills and the cycle card use these hourly rates; the quick estimates on this page use the flat rate. */
  egTouNote: string;
  /** Time-of-use rates */
  egTouRates: string;
  /** Units */
  egUnits: string;
  /** Use and cost */
  egUseCost: string;
  /** Used */
  egUsed: string;
  /** Voltage */
  egVoltage: string;
  /** Email */
  email: string;
  /** A security code has been sent to your email address at {0}. */
  emailAuthDescription: Fill1;
  /** Email code */
  emailAuthPlaceholder: string;
  /** Invalid email format. */
  emailInvalidText: string;
  /** Email is required. */
  emailRequireText: string;
  /** The next time you log in, you will be prompted to enter the security code that will be sent to your email address */
  emailSetupSuccessDescription: string;
  /** Email verification */
  emailVerification: string;
  /** Please follow instructions provided in the email in order to complete your sign up procedure. Note: if you haven't seen the email for a while, please check your 'spam' folder or try to resend email by clicking 'Resend' button. */
  emailVerificationInstructionsText: string;
  /** An email with verification details was sent to the specified email address  */
  emailVerificationSentText: string;
  /** Email verified */
  emailVerified: string;
  /** Enter 6-digits key from your app here: */
  enter6digitsKeyFromYourAppHere: string;
  /** Enter the phone number that your codes should go to. */
  enterAPhoneNumberToUseAsYourAuthenticator: string;
  /** Enter an email to use as your authenticator. */
  enterAnEmailToUseAsYourAuthenticator: string;
  /** Entity type */
  entityType: string;
  /** Entity view */
  entityView: string;
  /** Error occured: {0} */
  errorOccured: Fill1;
  /** Error sending code: {0} */
  errorSendingCode: Fill1;
  /** Acknowledge */
  escAck: string;
  /** Could not acknowledge. Try again. */
  escAckFailed: string;
  /** Add step */
  escAddTier: string;
  /** the administrators */
  escAdmins: string;
  /** After (min) */
  escAfter: string;
  /** A step goes out at most 1440 minutes (24 hours) after the alarm. */
  escAfterRange: string;
  /** Alarm raised */
  escAlarmRaised: string;
  /** {0} and {1} */
  escAnd: Fill2;
  /** {0, plural, one {only {0} area} other {only {0} areas}} */
  escAreasN: Count1;
  /** At once */
  escAtOnce: string;
  /** {0} escalating · {1} */
  escCounts: Fill2;
  /** Covers {0}. Sites and areas are chosen in Rivered. */
  escCovers: Fill1;
  /** Policy created */
  escCreated: string;
  /** Could not delete the policy */
  escDeleteFailed: string;
  /** “{0}” will stop escalating matching alarms. */
  escDeleteMsg: Fill1;
  /** Delete the policy? */
  escDeleteTitle: string;
  /** Edit policy */
  escEditTitle: string;
  /** every site */
  escEverySite: string;
  /** everyone who can see the site */
  escEveryoneSite: string;
  /** for {0} */
  escFor: Fill1;
  /** From KESTRIN */
  escFromBrand: string;
  /** This policy is no longer there. Pull down to refresh. */
  escGone: string;
  /** Minimum severity */
  escMinSeverity: string;
  /** Give the policy a name */
  escNeedName: string;
  /** Every step needs a title */
  escNeedTitle: string;
  /** A step tells whoever is on call or sends a text, and your plan or role does not include that. */
  escNeedsOnCall: string;
  /** New policy */
  escNewPolicy: string;
  /** New escalation policy */
  escNewTitle: string;
  /** No escalation policies yet. Create one to keep nudging until an alarm is acknowledged. */
  escNoPolicies: string;
  /** no step yet */
  escNoStepYet: string;
  /** nobody */
  escNobody: string;
  /** none yet */
  escNoneYet: string;
  /** Escalating now */
  escNow: string;
  /** whoever is on call */
  escOnCall: string;
  /** everyone on the site */
  escOnSite: string;
  /** Steps must go up in time order */
  escOrder: string;
  /** {0, plural, one {Your plan allows {0} escalation policy, and it is in use. Remove it first, or ask for a bigger plan on Plan & usage.} other {Your plan allows {0} escalation policies, and all of them are in use. Remove one first, or ask for a bigger plan on Plan & usage.}} */
  escPlanFull: Count1;
  /** Policies */
  escPolicies: string;
  /** {0, plural, one {{0} policy} other {{0} policies}} */
  escPoliciesN: Count1;
  /** Remove step */
  escRemoveTier: string;
  /** repeat every {0} min */
  escRepeat: Fill1;
  /** Repeat (min) */
  escRepeatMin: string;
  /** Could not save the policy */
  escSaveFailed: string;
  /** Policy saved */
  escSaved: string;
  /** Critical and major alarms */
  escSevCritical: string;
  /** Every alarm */
  escSevInfo: string;
  /** Minor, warning and above */
  escSevWarning: string;
  /** {0, plural, one {{0} site} other {{0} sites}} */
  escSitesN: Count1;
  /** step {0} */
  escStep: Fill1;
  /** {0} · tells {1} */
  escTells: Fill2;
  /** Steps */
  escTiers: string;
  /** Each step goes out if the alarm is still not acknowledged. */
  escTiersHint: string;
  /** {0, plural, one {{0} step} other {{0} steps}} */
  escTiersN: Count1;
  /** Escalation */
  escTitle: string;
  /** Alarm type contains (optional) */
  escTypeContains: string;
  /** type ~ “{0}” */
  escTypeLike: Fill1;
  /** Could not update the policy */
  escUpdateFailed: string;
  /** waiting while quiet */
  escWaitingQuiet: string;
  /** 0 = off */
  escZeroOff: string;
  /** Europe */
  europe: string;
  /** Frankfurt */
  europeRegionShort: string;
  /** 24 hours */
  ev24h: string;
  /** Add */
  evAdd: string;
  /** Add a zone */
  evAddZone: string;
  /** Air */
  evAir: string;
  /** All ({0}) */
  evAll: Fill1;
  /** Average humidity */
  evAvgHumidity: string;
  /** Average temperature */
  evAvgTemp: string;
  /** Delete zone */
  evDeleteZone: string;
  /** Fair */
  evFair: string;
  /** Good */
  evGood: string;
  /** Humidity */
  evHumidity: string;
  /** Light */
  evLight: string;
  /** The website uses the same limits. Leave a field empty for no limit. */
  evLimitsBody: string;
  /** Limits were not saved; they apply on this phone only */
  evLimitsNotSaved: string;
  /** Locations */
  evLocations: string;
  /** Highest */
  evMax: string;
  /** Lowest */
  evMin: string;
  /** New zone */
  evNewZone: string;
  /** No zones yet. Add one below. */
  evNoZones: string;
  /** No environment sensors found */
  evNone: string;
  /** Devices that report temperature, humidity or air quality appear here on their own. */
  evNoneBody: string;
  /** Poor */
  evPoor: string;
  /** Pressure */
  evPressure: string;
  /** lowest {0}, average {1}, highest {2} */
  evRange: Fill3;
  /** Could not load the zones and limits */
  evSettingsFailed: string;
  /** Some sensors could not be read */
  evSomeFailed: string;
  /** {0, plural, one {{0} sensor location} other {{0} sensor locations}}, air quality and comfort */
  evSubtitle: Count1;
  /** Temperature */
  evTemp: string;
  /** Comfort limits */
  evThresholds: string;
  /** Environment */
  evTitle: string;
  /** Trends */
  evTrends: string;
  /** Choose a zone to see its trends. */
  evTrendsOfZone: string;
  /** Last 7 days */
  evWeek: string;
  /** For example: Floor 1, Greenhouse */
  evZoneHint: string;
  /** Zones */
  evZones: string;
  /** Group sensors by floor, building or room. The website shows the same zones. */
  evZonesBody: string;
  /** Zones were not saved; they apply on this phone only */
  evZonesNotSaved: string;
  /** Exit device provisioning */
  exitDeviceProvisioning: string;
  /** Failed to connect to server */
  failedToConnectToServer: string;
  /** The alarm’s details could not be loaded */
  failedToLoadAlarmDetails: string;
  /** The list could not be loaded */
  failedToLoadTheList: string;
  /** Failure details */
  failureDetails: string;
  /** Fatal application error occurred: */
  fatalApplicationErrorOccurred: string;
  /** Fatal error */
  fatalError: string;
  /** score */
  fdrScore: string;
  /** At least {0} */
  fieldAtLeast: Fill1;
  /** At most {0} */
  fieldAtMost: Fill1;
  /** Enter a number */
  fieldNoNumber: string;
  /** Not after {0} */
  fieldNotAfter: Fill1;
  /** Not before {0} */
  fieldNotBefore: Fill1;
  /** Write {0} or {1} */
  fieldWhichNumber: Fill2;
  /** Enter a whole number */
  fieldWholeNumber: string;
  /** Filters */
  filters: string;
  /** Firebase is not configured.  Please refer to the official Firebase documentation for  guidance on how to do so. */
  firebaseIsNotConfiguredPleaseReferToTheOfficialFirebase: string;
  /** First name */
  firstName: string;
  /** First name is required. */
  firstNameRequireText: string;
  /** First name */
  firstNameUpper: string;
  /** Actions */
  flActions: string;
  /** Alerts */
  flAlerts: string;
  /** Clear the accident */
  flClearAccident: string;
  /** {0} did not go through: {1} */
  flCmdFailed: Fill2;
  /** {0} sent: {1} */
  flCmdSent: Fill2;
  /** Diagnostics */
  flDiagnostics: string;
  /** Done */
  flDone: string;
  /** Drivers */
  flDrivers: string;
  /** Edit geofences */
  flEditGeofences: string;
  /** Show all */
  flFitAll: string;
  /** Fuel */
  flFuel: string;
  /** Geofences */
  flGeofences: string;
  /** Geofences: {0} */
  flGeofencesCount: Fill1;
  /** Group name */
  flGroupName: string;
  /** Group "{0}" saved */
  flGroupSaved: Fill1;
  /** Stop the engine */
  flImmobilise: string;
  /** Last seen */
  flLastSeen: string;
  /** Live map */
  flLiveMap: string;
  /** The fleet could not be loaded. Pull down to try again. */
  flLoadFailed: string;
  /** Loading geofences… */
  flLoadingGeofences: string;
  /** Loading the trip… */
  flLoadingTrip: string;
  /** Locate */
  flLocate: string;
  /** Map */
  flMap: string;
  /** Map ({0}) */
  flMapCount: Fill1;
  /** Fleet map */
  flMapTitle: string;
  /** Moving */
  flMoving: string;
  /** never */
  flNever: string;
  /** The device did not answer about geofences. It may be offline or busy, or its firmware may not support them. */
  flNoGeofenceAnswer: string;
  /** No geofences are set up on this device */
  flNoGeofences: string;
  /** No GPS devices are reporting yet. They appear once they send their location. */
  flNoGps: string;
  /** They appear once they send their location. */
  flNoGpsBody: string;
  /** No GPS devices are reporting yet. */
  flNoGpsShort: string;
  /** No location yet */
  flNoLocation: string;
  /** No vehicles match. */
  flNoMatch: string;
  /** No trip in the last 24 hours */
  flNoTrip: string;
  /** Diagnostics (OBD) */
  flObd: string;
  /** Offline, {0} */
  flOfflineAgo: Fill1;
  /** Overview */
  flOverview: string;
  /** Parked */
  flParked: string;
  /** Parked, {0, plural, one {{0} satellite} other {{0} satellites}} */
  flParkedSats: Count1;
  /** Routes, areas and risk */
  flPlanning: string;
  /** Let the engine start */
  flRelease: string;
  /** Remote commands */
  flRemote: string;
  /** Report */
  flReport: string;
  /** Risk */
  flRisk: string;
  /** Routes */
  flRoutes: string;
  /** Satellites */
  flSatellites: string;
  /** Save as a group */
  flSaveGroup: string;
  /** Search vehicles */
  flSearch: string;
  /** Security */
  flSecurity: string;
  /** Security and power */
  flSecurityPower: string;
  /** Select */
  flSelect: string;
  /** Service */
  flService: string;
  /** Settings */
  flSettings: string;
  /** Share */
  flShare: string;
  /** {0} live location: {1} */
  flShareText: Fill2;
  /** Show geofences */
  flShowGeofences: string;
  /** Siren */
  flSiren: string;
  /** Siren {0}: {1} */
  flSirenState: Fill2;
  /** SOS test */
  flSosTest: string;
  /** Speed */
  flSpeed: string;
  /** {0} km/h, {1, plural, one {{1} satellite} other {{1} satellites}} */
  flSpeedSats: Fill2;
  /** Old location */
  flStale: string;
  /** Fleet */
  flTitle: string;
  /** Total */
  flTotal: string;
  /** Trip (24 hours) */
  flTrip24: string;
  /** The trip could not be loaded */
  flTripFailed: string;
  /** Trip, last 24 hours: {0, plural, one {{0} point} other {{0} points}} */
  flTripPoints: Count1;
  /** Trips */
  flTrips: string;
  /** {0, plural, one {{0} vehicle} other {{0} vehicles}} */
  flVehicles: Count1;
  /** The reminder was not added. Try again. */
  fxAddFailed: string;
  /** Add a reminder */
  fxAddReminder: string;
  /** Alert when it */
  fxAlertOn: string;
  /** {0, plural, one {{0} alert} other {{0} alerts}} */
  fxAlertsCount: Count1;
  /** {0, plural, one {{0} alert} other {{0} alerts}} ({1} critical) */
  fxAlertsCritical: Count2;
  /** Fleet alerts */
  fxAlertsTitle: string;
  /** All clear */
  fxAllClear: string;
  /** All vehicles */
  fxAllVehicles: string;
  /** {0} corners, alert: {1} */
  fxAreaLine: Fill2;
  /** Area name */
  fxAreaName: string;
  /** {0, plural, one {{0} area} other {{0} areas}} */
  fxAreas: Count1;
  /** at {0} km */
  fxAtKm: Fill1;
  /** Battery */
  fxBattery: string;
  /** by {0} */
  fxByDate: Fill1;
  /** By day */
  fxByDay: string;
  /** Clear */
  fxClear: string;
  /** Clear fault codes */
  fxClearDtc: string;
  /** Clearing turns off the check-engine light. If the fault is still there, it comes back. */
  fxClearNote: string;
  /** Asked to clear. The codes reset at the next reading. */
  fxClearRequested: string;
  /** Fault codes */
  fxCodes: string;
  /** Coolant */
  fxCoolant: string;
  /** Corridor: {0} m */
  fxCorridor: Fill1;
  /** cost {0} */
  fxCost: Fill1;
  /** Delete zone */
  fxDeleteZone: string;
  /** Distance */
  fxDistance: string;
  /** Due {0} */
  fxDue: Fill1;
  /** Edit area */
  fxEditArea: string;
  /** Edit route */
  fxEditRoute: string;
  /** Either way */
  fxEither: string;
  /** Every … days (if you want) */
  fxEveryDays: string;
  /** Every … km (if you want) */
  fxEveryKm: string;
  /** Estimated fuel cost */
  fxFuelCost: string;
  /** Fuel drop */
  fxFuelDrop: string;
  /** The device may have more geofences than it shows here. Saving deletes those. */
  fxGeoMore: string;
  /** The device did not answer. It may be offline or busy, or its firmware may not support geofences. */
  fxGeoNoAnswer: string;
  /** The geofences could not be read from the device. */
  fxGeoReadFailed: string;
  /** Geofences saved on the device */
  fxGeoSaved: string;
  /** Geofences: {0} */
  fxGeoTitle: Fill1;
  /** {0} harsh */
  fxHarshCount: Fill1;
  /** Where it happens most */
  fxHotspots: string;
  /** Intake air */
  fxIntake: string;
  /** Last reading {0} ago; the engine is probably off. */
  fxLastReading: Fill1;
  /** Engine load */
  fxLoad: string;
  /** Check-engine light on */
  fxMil: string;
  /** Check-engine light on, {0, plural, one {{0} stored code} other {{0} stored codes}} */
  fxMilCodes: Count1;
  /** New area */
  fxNewArea: string;
  /** New reminder */
  fxNewReminder: string;
  /** New route */
  fxNewRoute: string;
  /** No active alerts */
  fxNoAlerts: string;
  /** No areas yet */
  fxNoAreas: string;
  /** Draw an area on the map to be alerted when a vehicle enters or leaves it. */
  fxNoAreasBody: string;
  /** No big changes in fuel. */
  fxNoChanges: string;
  /** No stored fault codes. */
  fxNoCodes: string;
  /** No data for this range */
  fxNoData: string;
  /** No driver assigned */
  fxNoDriver: string;
  /** No engine faults reported */
  fxNoFaults: string;
  /** No fuel readings for this vehicle */
  fxNoFuel: string;
  /** No OBD-II data from this vehicle.  Fit the CAN or OBD-II reader and turn on OBD on the device; diagnostics then appear here by themselves. */
  fxNoObd: string;
  /** The device could not be reached. */
  fxNoReach: string;
  /** No service reminders */
  fxNoReminders: string;
  /** No vehicle data for this range yet */
  fxNoRiskData: string;
  /** No routes yet */
  fxNoRoutes: string;
  /** Draw a route on the map to be alerted when a vehicle leaves it. */
  fxNoRoutesBody: string;
  /** No due date or distance */
  fxNoTarget: string;
  /** No trips recorded yet */
  fxNoTrips: string;
  /** Now */
  fxNow: string;
  /** Diagnostics: OBD-II */
  fxObdTitle: string;
  /** {0} over the limit */
  fxOverCount: Fill1;
  /** Overdue: {0} */
  fxOverdue: Fill1;
  /** {0} overspeed */
  fxOverspeedCount: Fill1;
  /** Radius: {0} m */
  fxRadius: Fill1;
  /** Refuelled */
  fxRefuelled: string;
  /** Refuels and drops */
  fxRefuels: string;
  /** Service reminders */
  fxRemindersTitle: string;
  /** Driving, alerts and driver scores */
  fxRiskSub: string;
  /** Fleet risk */
  fxRiskTitle: string;
  /** {0} points, {1} m corridor */
  fxRouteLine: Fill2;
  /** Route name */
  fxRouteName: string;
  /** {0, plural, one {{0} route} other {{0} routes}} */
  fxRoutes: Count1;
  /** Running time */
  fxRunTime: string;
  /** score {0} */
  fxScore: Fill1;
  /** Serviced */
  fxServiced: string;
  /** {0} marked as serviced */
  fxServicedDone: Fill1;
  /** Tap the map to add corners; the shape closes by itself. {0, plural, one {{0} point} other {{0} points}}. */
  fxTapVertices: Count1;
  /** Tap the map to add points in order. {0, plural, one {{0} point} other {{0} points}}. */
  fxTapWaypoints: Count1;
  /** Tap the map to add a zone. {0} in all. */
  fxTapZone: Fill1;
  /** Throttle */
  fxThrottle: string;
  /** Top speed */
  fxTopSpeed: string;
  /** {0} km, {1}, top {2} km/h */
  fxTripLine: Fill3;
  /** {0, plural, one {{0} trip} other {{0} trips}} */
  fxTripsCount: Count1;
  /** {0} not acknowledged */
  fxUnacked: Fill1;
  /** Undo */
  fxUndo: string;
  /** What (for example engine oil, insurance) */
  fxWhat: string;
  /** Zone */
  fxZone: string;
  /** Zone {0} */
  fxZoneN: Fill1;
  /** Zone name */
  fxZoneName: string;
  /** All off */
  glAllOff: string;
  /** Tap to choose your favourites */
  glEmpty: string;
  /** {0} offline */
  glOfflineCount: Fill1;
  /** Go back */
  goBack: string;
  /** Hide home dashboard toolbar */
  hideHomeDashboardToolbar: string;
  /** What is it about? */
  hlpAbout: string;
  /** Tell us a little more (at least 10 characters), so that support can start without asking. */
  hlpBodyShort: string;
  /** Billing */
  hlpCatBilling: string;
  /** A device */
  hlpCatDevice: string;
  /** An idea for something new */
  hlpCatFeature: string;
  /** A problem */
  hlpCatProblem: string;
  /** A question */
  hlpCatQuestion: string;
  /** Close this ticket? You can open a new one at any time. */
  hlpCloseConfirm: string;
  /** Close ticket */
  hlpCloseTicket: string;
  /** This ticket is closed. Open a new one if you need more help. */
  hlpClosedNote: string;
  /** Support requests are off in the demo, because everyone trying KESTRIN shares it. */
  hlpDemo: string;
  /** Keep open */
  hlpKeepOpen: string;
  /** Not loaded */
  hlpNotLoaded: string;
  /** Not sent. Try again. */
  hlpNotSent: string;
  /** Say it in a few more words (at least 4 characters). */
  hlpSubjectShort: string;
  /** KESTRIN support */
  hlpSupportName: string;
  /** You */
  hlpYou: string;
  /** the home */
  hmAHome: string;
  /** That invite code is not right */
  hmBadCode: string;
  /** Invite code */
  hmCode: string;
  /** Invite code copied */
  hmCodeCopied: string;
  /** Code copied */
  hmCopied: string;
  /** Copy and close */
  hmCopyClose: string;
  /** Create home */
  hmCreate: string;
  /** Home created */
  hmCreated: string;
  /** Delete */
  hmDelete: string;
  /** Everyone in it loses access. The devices stay as they are. */
  hmDeleteBody: string;
  /** Not deleted. Try again. */
  hmDeleteFailed: string;
  /** Delete "{0}"? */
  hmDeleteTitle: Fill1;
  /** Home deleted */
  hmDeleted: string;
  /** {0, plural, one {{0} device} other {{0} devices}} */
  hmDevices: Count1;
  /** {0, plural, one {{0} device} other {{0} devices}}, {1, plural, one {{1} member} other {{1} members}} */
  hmDevicesMembers: Count2;
  /** {0, plural, one {{0} device} other {{0} devices}}, until {1} */
  hmDevicesUntil: Count2;
  /** Edit */
  hmEdit: string;
  /** Edit home */
  hmEditHome: string;
  /** Email */
  hmEmail: string;
  /** Enter an invite code */
  hmEnterCode: string;
  /** Ends after (days) */
  hmExpires: string;
  /** Guest */
  hmGuest: string;
  /** Invite */
  hmInvite: string;
  /** The invite was not sent. Try again. */
  hmInviteFailed: string;
  /** Invite sent */
  hmInviteSent: string;
  /** Invite to "{0}" */
  hmInviteTo: Fill1;
  /** Join */
  hmJoin: string;
  /** Could not join. Try again. */
  hmJoinFailed: string;
  /** Join a home */
  hmJoinTitle: string;
  /** You joined "{0}" */
  hmJoined: Fill1;
  /** Leave */
  hmLeave: string;
  /** You could not leave. Try again. */
  hmLeaveFailed: string;
  /** You left "{0}" */
  hmLeft: Fill1;
  /** Homes could not be loaded */
  hmLoadFailed: string;
  /** Member */
  hmMember: string;
  /** My homes */
  hmMine: string;
  /** Create a home, choose the devices it shares, then invite people by email. */
  hmMineEmpty: string;
  /** No connection */
  hmNetwork: string;
  /** New */
  hmNew: string;
  /** New home */
  hmNewHome: string;
  /** Out {0} */
  hmOut: Fill1;
  /** {0}, output {1} */
  hmOutput: Fill2;
  /** Not removed. Try again. */
  hmRemoveFailed: string;
  /** Saved */
  hmSaved: string;
  /** {0} chosen */
  hmSelected: Fill1;
  /** Share this code. It was also sent by email. */
  hmShareCode: string;
  /** Shared with me */
  hmShared: string;
  /** When someone invites you, tap the key above and enter their code. Their devices appear here. */
  hmSharedEmpty: string;
  /** Share devices with family and staff */
  hmSubtitle: string;
  /** {0}: {1} */
  hmSwitched: Fill2;
  /** Home sharing */
  hmTitle: string;
  /** {0} could not be reached */
  hmUnreachable: Fill1;
  /** Home */
  home: string;
  /** Home dashboard */
  homeDashboard: string;
  /** hours */
  hours: string;
  /** Add note */
  hsAddNote: string;
  /** Did not work */
  hsDidNotWork: string;
  /** Everything */
  hsEverything: string;
  /** Commands */
  hsKindCommand: string;
  /** Connection */
  hsKindConnection: string;
  /** Maintenance */
  hsKindMaintenance: string;
  /** Notes */
  hsKindNote: string;
  /** Leave a note */
  hsLeaveNote: string;
  /** Measured from now on */
  hsMeasuredFromNow: string;
  /** No history yet */
  hsNoHistory: string;
  /** Not measured */
  hsNotMeasured: string;
  /** Note added */
  hsNoteAdded: string;
  /** What you found, what you did */
  hsNoteHint: string;
  /** The note was not removed. Try again. */
  hsNoteNotRemoved: string;
  /** The note was not saved. Try again. */
  hsNoteNotSaved: string;
  /** Nothing of these kinds. */
  hsNothingKinds: string;
  /** Nothing yet */
  hsNothingYet: string;
  /** What happens to this device shows here. */
  hsNothingYetBody: string;
  /** Now */
  hsNow: string;
  /** Show older */
  hsOlder: string;
  /** Older entries could not be loaded. Try again. */
  hsOlderFailed: string;
  /** {0} of {1} */
  hsOnlineOf: Fill2;
  /** {0}% online */
  hsPctOnline: Fill1;
  /** A day of history comes with every plan. Longer, and every time it came and went, is part of Growth. */
  hsPlanNote: string;
  /** The history could not be loaded. */
  hsReadFailed: string;
  /** Loading the history… */
  hsReading: string;
  /** Remove note */
  hsRemoveNote: string;
  /** {0, plural, one {{0} session drop} other {{0} session drops}} */
  hsSessionDrops: Count1;
  /** History */
  hsTitle: string;
  /** {0, plural, one {went offline {0} time} other {went offline {0} times}} */
  hsWentOffline: Count1;
  /** Hybrid */
  hybridUnitSystem: string;
  /** Turn {0} on when it is hotter than 30 °C */
  idCooling: Fill1;
  /** Tell me when {0} opens at night */
  idGate: Fill1;
  /** Turn {0} off at 9 am every day */
  idHeater: Fill1;
  /** Tap one to see it drafted. Nothing is saved until you save it. */
  idHint: string;
  /** Turn {0} off at 11 pm every night */
  idNightOff: Fill1;
  /** Start {0} when {1} is below 20% and stop it at 90% */
  idPumpTank: Fill2;
  /** Turn {0} on at sunset and off at 11 pm */
  idSunset: Fill1;
  /** Tell me when {0} is below 20% */
  idTankLow: Fill1;
  /** Ideas for your devices */
  idTitle: string;
  /** It used more than usual yesterday */
  idWhyEnergy: string;
  /** No automation uses it yet */
  idWhyUnused: string;
  /** Acknowledge */
  igAck: string;
  /** Acknowledge all */
  igAckAll: string;
  /** All insights acknowledged */
  igAllAcked: string;
  /** “{0}” is not an email address. */
  igBadEmail: Fill1;
  /** How often */
  igCadence: string;
  /** Create */
  igCreate: string;
  /** The schedule was not made. Try again. */
  igCreateFailed: string;
  /** Every day */
  igDaily: string;
  /** Every day at {0} */
  igDailyAt: Fill1;
  /** Day */
  igDay: string;
  /** The {0} report for {1} will no longer be sent. */
  igDeleteBody: Fill2;
  /** The schedule was not deleted. Try again. */
  igDeleteFailed: string;
  /** Delete this schedule? */
  igDeleteTitle: string;
  /** Your devices could not be loaded */
  igDevicesFailed: string;
  /** Time */
  igHour: string;
  /** Every hour */
  igHourly: string;
  /** Insights */
  igInsights: string;
  /** Kind */
  igKind: string;
  /** Data export */
  igKindExport: string;
  /** {0}: {1} */
  igKindFor: Fill2;
  /** Forecast */
  igKindForecast: string;
  /** Insights */
  igKindInsights: string;
  /** Last ran {0}, next {1} */
  igLastNext: Fill2;
  /** New scheduled report */
  igNew: string;
  /** No devices to report on */
  igNoDevices: string;
  /** Email is not set up on the server, so scheduled reports are made but not sent. */
  igNoEmail: string;
  /** No scheduled reports yet. Make one to have insights, a forecast or a data export emailed regularly. */
  igNoReports: string;
  /** The server could not be reached. This is a connection problem, not an empty list. */
  igNotEmpty: string;
  /** Your plan does not include this kind of report */
  igNotInPlan: string;
  /** Nothing needs your attention */
  igNothing: string;
  /** The AI looks over your devices and adds what it finds here. */
  igNothingBody: string;
  /** Send to */
  igRecipients: string;
  /** Separate addresses with commas. Leave it empty to use your own email. */
  igRecipientsHelp: string;
  /** Reports */
  igReports: string;
  /** {0, plural, one {{0} scheduled report} other {{0} scheduled reports}} */
  igReportsN: Count1;
  /** The report did not run. Try again. */
  igRunFailed: string;
  /** Run now */
  igRunNow: string;
  /** Schedule a report */
  igSchedule: string;
  /** The schedule was not changed. Try again. */
  igScheduleFailed: string;
  /** Report scheduled */
  igScheduled: string;
  /** Report sent */
  igSent: string;
  /** {0} open, {1} */
  igSubtitle: Fill2;
  /** this device */
  igThisDevice: string;
  /** In this phone’s time. Reports go out on the hour in UTC, so a time can end in :30. */
  igTimeNote: string;
  /** AI insights */
  igTitle: string;
  /** To {0} */
  igTo: Fill1;
  /** The server could not be reached */
  igUnreachable: string;
  /** Every week */
  igWeekly: string;
  /** Every {0} at {1} */
  igWeeklyAt: Fill2;
  /** I'm not a robot */
  imNotARobot: string;
  /** Imperial */
  imperialUnitSystem: string;
  /** Inactive */
  inactive: string;
  /** This user exists, but is not activated */
  inactiveUserAlreadyExists: string;
  /** A user with this email address is registered, but the address is not verified. Tap 'Resend' to send the verification email again. */
  inactiveUserAlreadyExistsMessage: string;
  /** Indeterminate */
  indeterminate: string;
  /** Your password must be at least 6 characters long */
  invalidPasswordLengthMessage: string;
  /** is required. */
  isRequiredText: string;
  /** That could not be opened on this phone */
  itgCantOpen: string;
  /** Not yet */
  itgNotYet: string;
  /** Open {0} */
  itgOpen: Fill1;
  /** Open the {0} app. */
  ivAlexa1: Fill1;
  /** Tap More → Skills & Games, then Search. */
  ivAlexa2: string;
  /** Search for “KESTRIN”, tap Enable → Link Account. */
  ivAlexa3: string;
  /** Sign in with the email and password you use for Rivered, then discover devices. */
  ivAlexa4: string;
  /** Remove the older links? */
  ivAskOlder: string;
  /** Unlink {0}? */
  ivAskUnlink: Fill1;
  /** It stops controlling your devices at once. To use it again, link it from its app. */
  ivAskUnlinkBody: string;
  /** Control your devices with Google Assistant, Alexa or SmartThings. You link them from their own app. */
  ivBody: string;
  /** What your assistants can control */
  ivCanControl: string;
  /** Open the {0} app. */
  ivGoogle1: Fill1;
  /** Tap + → Set up a device → Works with Google. */
  ivGoogle2: string;
  /** Search for “KESTRIN” and choose it. */
  ivGoogle3: string;
  /** Sign in with the email and password you use for Rivered. */
  ivGoogle4: string;
  /** How to link */
  ivHowToLink: string;
  /** Linked */
  ivLinked: string;
  /** Works even when Rivered is closed. Unlinking here signs {0} out of your account; remove KESTRIN in the {1} app too. */
  ivLinkedNote: Fill2;
  /** Linked since {0} */
  ivLinkedSince: Fill1;
  /** Your voice assistants could not be loaded. */
  ivLoadFailed: string;
  /** Not linked */
  ivNotLinked: string;
  /** Not offered yet */
  ivNotOffered: string;
  /** Not unlinked */
  ivNotUnlinked: string;
  /** Nothing yet. Once an assistant is linked, the devices it can switch appear here. */
  ivNothingYet: string;
  /** Older links removed */
  ivOlderRemoved: string;
  /** Remove */
  ivRemove: string;
  /** Open the {0} app. */
  ivSt1: Fill1;
  /** Tap + → Add device → Partner devices. */
  ivSt2: string;
  /** Search for “KESTRIN” and choose it. */
  ivSt3: string;
  /** Sign in with the email and password you use for Rivered. */
  ivSt4: string;
  /** Added or renamed a device? Ask your assistant to sync, for example “Hey Google, sync my devices”. */
  ivSyncHint: string;
  /** Voice assistants */
  ivTitle: string;
  /** Then try “Alexa, turn on the pump.” */
  ivTryAlexa: string;
  /** Then try “Hey Google, turn on the pump.” */
  ivTryGoogle: string;
  /** Then use the devices in SmartThings rooms, scenes and with Bixby. */
  ivTrySt: string;
  /** Unlink */
  ivUnlink: string;
  /** {0} unlinked */
  ivUnlinked: Fill1;
  /** {0, plural, one {One link} other {{0} links}} from before Rivered recorded which assistant made it. */
  ivUnrecorded: Count1;
  /** Sending data out, LoRaWAN networks and the API are set up on the website. */
  ivWebMore: string;
  /** Job */
  job: string;
  /** Keep these settings and send them the moment it reconnects? They are sent in the order they were made, and you can cancel them until then. */
  kpBody: string;
  /** Cancel it */
  kpCancel: string;
  /** Don't save */
  kpDontSave: string;
  /** Keep and send when it's back */
  kpKeep: string;
  /** Kept: sent the moment the device reconnects. */
  kpKept: string;
  /** Kept {0} */
  kpKeptAt: Fill1;
  /** The settings were not kept */
  kpNotKept: string;
  /** The device is offline */
  kpTitle: string;
  /** {0, plural, one {{0} setting waiting for it} other {{0} settings waiting for it}} */
  kpWaiting: Count1;
  /** Sent the moment it next connects */
  kpWaitingBody: string;
  /** AI voice assistant */
  ksAiVoice: string;
  /** Alarm escalation */
  ksAlarmEscalation: string;
  /** Appearance */
  ksAppearance: string;
  /** Change log */
  ksChangeLog: string;
  /** Collapse menu */
  ksCollapseMenu: string;
  /** Company */
  ksCompany: string;
  /** Controls */
  ksControls: string;
  /** Data export */
  ksDataExport: string;
  /** Developer */
  ksDeveloper: string;
  /** Do not disturb */
  ksDnd: string;
  /** Expand menu */
  ksExpandMenu: string;
  /** Firmware (OTA) */
  ksFirmwareOta: string;
  /** AI insights & reports */
  ksInsights: string;
  /** Integrations */
  ksIntegrations: string;
  /** Loading */
  ksLoading: string;
  /** Manual override */
  ksManualOverride: string;
  /** Marketplace */
  ksMarketplace: string;
  /** NFC actions */
  ksNfcActions: string;
  /** Could not copy */
  ksNotCopied: string;
  /** Notification delivery */
  ksNotificationDelivery: string;
  /** Panels */
  ksPanels: string;
  /** Plan & usage */
  ksPlanUsage: string;
  /** Privacy */
  ksPrivacy: string;
  /** Quick controls */
  ksQuickControls: string;
  /** Services */
  ksServices: string;
  /** Settings */
  ksSettings: string;
  /** KESTRIN Shop */
  ksShop: string;
  /** Tools */
  ksTools: string;
  /** Two-step sign-in */
  ksTwoStep: string;
  /** KESTRIN user */
  ksUser: string;
  /** Voice control */
  ksVoiceControl: string;
  /** Wall display */
  ksWallDisplay: string;
  /** Workspace */
  ksWorkspace: string;
  /** Enter PIN */
  kskEnterPin: string;
  /** Forgot PIN? */
  kskForgotPin: string;
  /** "{0}" needs the PIN */
  kskNeedsPin: Fill1;
  /** Wrong PIN */
  kskWrongPin: string;
  /** Label */
  label: string;
  /** Language */
  language: string;
  /** Last name */
  lastName: string;
  /** Last name is required. */
  lastNameRequireText: string;
  /** Last name */
  lastNameUpper: string;
  /** Agriculture */
  lbcAgri: string;
  /** Buttons */
  lbcButtons: string;
  /** Charts */
  lbcCharts: string;
  /** Data and embeds */
  lbcData: string;
  /** History and diagnostics */
  lbcDiag: string;
  /** Home automation */
  lbcHome: string;
  /** Industrial automation */
  lbcIndustrial: string;
  /** Inputs */
  lbcInputs: string;
  /** Instruments and symbols */
  lbcInstruments: string;
  /** Lights and status */
  lbcLeds: string;
  /** Maps and GPS */
  lbcMaps: string;
  /** Gauges and meters */
  lbcMeters: string;
  /** Pipes */
  lbcPipes: string;
  /** Process and energy */
  lbcProcess: string;
  /** Rotating machines */
  lbcRotating: string;
  /** SCADA */
  lbcScada: string;
  /** Sensors */
  lbcSensors: string;
  /** Text and shapes */
  lbcShapes: string;
  /** Sliders and dials */
  lbcSliders: string;
  /** Switches */
  lbcSwitches: string;
  /** Tanks */
  lbcTanks: string;
  /** Text and logs */
  lbcText: string;
  /** Values and counters */
  lbcValues: string;
  /** Valves */
  lbcValves: string;
  /** Vehicle tracking */
  lbcVehicle: string;
  /** 3D views */
  lbcViews3d: string;
  /** Water management */
  lbcWater: string;
  /** Air conditioner */
  lbkAc: string;
  /** Alarms */
  lbkAlarms: string;
  /** Area */
  lbkArea: string;
  /** Area chart */
  lbkAreachart: string;
  /** Ball valve */
  lbkBallvalve: string;
  /** Bar chart */
  lbkBarchart: string;
  /** Bar gauge */
  lbkBargauge: string;
  /** Battery */
  lbkBattery: string;
  /** Beacon */
  lbkBeacon: string;
  /** Boiler */
  lbkBoiler: string;
  /** Camera */
  lbkCamera: string;
  /** CCTV */
  lbkCctv: string;
  /** Chart */
  lbkChart: string;
  /** Check valve */
  lbkCheckvalve: string;
  /** Chiller */
  lbkChiller: string;
  /** Clock */
  lbkClock: string;
  /** CO₂ */
  lbkCo2: string;
  /** Colour picker */
  lbkColorpicker: string;
  /** Compass */
  lbkCompass: string;
  /** Compressor */
  lbkCompressor: string;
  /** Console */
  lbkConsole: string;
  /** Contact */
  lbkContact: string;
  /** Control valve */
  lbkControlvalve: string;
  /** Conveyor */
  lbkConveyor: string;
  /** Cooling tower */
  lbkCoolingtower: string;
  /** Counter */
  lbkCounter: string;
  /** Cover */
  lbkCover: string;
  /** Device status */
  lbkDevstatus: string;
  /** Dimmer */
  lbkDimmer: string;
  /** Donut chart */
  lbkDonut: string;
  /** Doorbell */
  lbkDoorbell: string;
  /** Door sensor */
  lbkDoorsensor: string;
  /** VFD drive */
  lbkDrive: string;
  /** Energy meter */
  lbkEnergymeter: string;
  /** Emergency stop */
  lbkEstop: string;
  /** Fan */
  lbkFan: string;
  /** Filter */
  lbkFilter: string;
  /** Flag */
  lbkFlag: string;
  /** Fleet summary */
  lbkFleetsummary: string;
  /** Float switch */
  lbkFloatswitch: string;
  /** Floor plan */
  lbkFloorplan: string;
  /** Flow meter */
  lbkFlowmeter: string;
  /** Fuel */
  lbkFuel: string;
  /** Garage door */
  lbkGarage: string;
  /** Gas */
  lbkGas: string;
  /** Gauge */
  lbkGauge: string;
  /** Geofence */
  lbkGeofence: string;
  /** GPS map */
  lbkGpsmap: string;
  /** GPS status */
  lbkGpsstatus: string;
  /** Health */
  lbkHealth: string;
  /** Heatmap */
  lbkHeatmap: string;
  /** Histogram */
  lbkHistogram: string;
  /** Humidity */
  lbkHumidity: string;
  /** Heat exchanger */
  lbkHx: string;
  /** Web page */
  lbkIframe: string;
  /** Ignition */
  lbkIgnition: string;
  /** Image */
  lbkImage: string;
  /** Instrument */
  lbkInstrument: string;
  /** JSON viewer */
  lbkJsonview: string;
  /** Knob */
  lbkKnob: string;
  /** LCD display */
  lbkLcd: string;
  /** Leak */
  lbkLeak: string;
  /** Level bar */
  lbkLevelbar: string;
  /** Line */
  lbkLine: string;
  /** Lock */
  lbkLock: string;
  /** Log */
  lbkLog: string;
  /** Light level */
  lbkLux: string;
  /** Message */
  lbkMessage: string;
  /** Mixer */
  lbkMixer: string;
  /** Mode selector */
  lbkModeselect: string;
  /** Motion */
  lbkMotion: string;
  /** Motor */
  lbkMotor: string;
  /** Motor picture */
  lbkMotorimg: string;
  /** Multi-line chart */
  lbkMultichart: string;
  /** Multi-ring gauge */
  lbkMultiring: string;
  /** Odometer */
  lbkOdometer: string;
  /** Overhead tank */
  lbkOverheadtank: string;
  /** Panel */
  lbkPanel: string;
  /** Password */
  lbkPassword: string;
  /** pH */
  lbkPh: string;
  /** Pie chart */
  lbkPie: string;
  /** Pipe */
  lbkPipe: string;
  /** PLC status */
  lbkPlc: string;
  /** Pool */
  lbkPool: string;
  /** Progress */
  lbkProgress: string;
  /** Proximity */
  lbkProximity: string;
  /** Pump */
  lbkPump: string;
  /** Push button */
  lbkPushbutton: string;
  /** QR code */
  lbkQrcode: string;
  /** Rain gauge */
  lbkRaingauge: string;
  /** Ramp */
  lbkRamp: string;
  /** RGB light */
  lbkRgblight: string;
  /** Formatted text */
  lbkRichtext: string;
  /** Robot arm */
  lbkRobotarm: string;
  /** Scene */
  lbkScene: string;
  /** 3D scene */
  lbkScene3d: string;
  /** Screw conveyor */
  lbkScrewconveyor: string;
  /** Secure action */
  lbkSecureaction: string;
  /** 7-segment */
  lbkSegment: string;
  /** Select */
  lbkSelect: string;
  /** Setpoint */
  lbkSetpoint: string;
  /** Signal */
  lbkSignal: string;
  /** Silo */
  lbkSilo: string;
  /** Site map */
  lbkSitemap: string;
  /** Smart plug */
  lbkSmartplug: string;
  /** Smoke */
  lbkSmoke: string;
  /** Soil moisture */
  lbkSoilmoisture: string;
  /** Solar panel */
  lbkSolarpanel: string;
  /** Speaker */
  lbkSpeaker: string;
  /** Speedometer */
  lbkSpeedo: string;
  /** Sprinkler */
  lbkSprinkler: string;
  /** State timeline */
  lbkStatetimeline: string;
  /** Statistics */
  lbkStats: string;
  /** Status */
  lbkStatus: string;
  /** Status history */
  lbkStatushistory: string;
  /** Stepper */
  lbkStepper: string;
  /** Sump tank */
  lbkSumptank: string;
  /** Switch */
  lbkSwitch: string;
  /** Table */
  lbkTable: string;
  /** Tank */
  lbkTank: string;
  /** TDS */
  lbkTds: string;
  /** Text */
  lbkText: string;
  /** Text input */
  lbkTextinput: string;
  /** Thermometer */
  lbkThermo: string;
  /** Thermostat */
  lbkThermostat: string;
  /** Toggle */
  lbkToggle: string;
  /** Traffic light */
  lbkTrafficlight: string;
  /** Transformer */
  lbkTransformer: string;
  /** TV */
  lbkTv: string;
  /** Value */
  lbkValue: string;
  /** Valve */
  lbkValve: string;
  /** Vehicle */
  lbkVehicle: string;
  /** Vessel */
  lbkVessel: string;
  /** Vibration */
  lbkVibration: string;
  /** Water heater */
  lbkWaterheater: string;
  /** Water meter */
  lbkWatermeter: string;
  /** Weather */
  lbkWeather: string;
  /** Window */
  lbkWindow: string;
  /** Wind speed */
  lbkWindspeed: string;
  /** Wind turbine */
  lbkWindturbine: string;
  /** biometrics */
  lckBiometrics: string;
  /** Confirm it is you to turn the app lock off */
  lckConfirmOff: string;
  /** Confirm it is you to turn the app lock on */
  lckConfirmOn: string;
  /** face and fingerprint */
  lckFace: string;
  /** That was not recognised, so the app lock stays off. */
  lckFailed: string;
  /** That was not recognised, so the app lock stays on. */
  lckFailedOff: string;
  /** fingerprint */
  lckFingerprint: string;
  /** KESTRIN is locked */
  lckLocked: string;
  /** Set up a screen lock on this phone first. */
  lckNone: string;
  /** When it is on, KESTRIN asks for your biometrics (or the device PIN or pattern instead) when it opens and after it has been in the background. Your device data and sign-in stay protected if your phone is lost or shared. */
  lckNote: string;
  /** the device PIN or pattern */
  lckPin: string;
  /** Ask for {0} to open KESTRIN */
  lckRequire: Fill1;
  /** Protect access to KESTRIN */
  lckSubtitle: string;
  /** App lock */
  lckTitle: string;
  /** Unlock KESTRIN */
  lckUnlockReason: string;
  /** Unlock */
  lckVerify: string;
  /** The list is currently empty. */
  listIsEmptyText: string;
  /** No connection to the cloud */
  lnBanner: string;
  /** The app reconnects by itself when it can */
  lnBannerNone: string;
  /** Control {0, plural, one {{0} device} other {{0} devices}} on this Wi-Fi */
  lnBannerSome: Count1;
  /** Looking for it… */
  lnChecking: string;
  /** The cloud can’t be reached right now */
  lnCloudDown: string;
  /** The device did not answer */
  lnFailed: string;
  /** Flags */
  lnFlags: string;
  /** Inputs */
  lnInputs: string;
  /** Last known at {0} */
  lnLastKnown: Fill1;
  /** Levels */
  lnLevels: string;
  /** Lights */
  lnLights: string;
  /** Can’t reach it from here. Is the phone on the same Wi-Fi? */
  lnLost: string;
  /** No devices are ready for this yet */
  lnNone: string;
  /** Devices you open or keep in favourites while online can be controlled here when the cloud is down. */
  lnNoneBody: string;
  /** Not reachable from here */
  lnNotHere: string;
  /** Live updates are interrupted. */
  lnNotLive: string;
  /** Off */
  lnOff: string;
  /** On */
  lnOn: string;
  /** Outputs */
  lnOutputs: string;
  /** Reachable */
  lnReachable: string;
  /** Readings */
  lnReadings: string;
  /** Run */
  lnRun: string;
  /** Scenes */
  lnScenes: string;
  /** Controlled directly, without the cloud */
  lnSubtitle: string;
  /** On this Wi-Fi */
  lnTitle: string;
  /** Turn off */
  lnTurnOff: string;
  /** Turn on */
  lnTurnOn: string;
  /** Control it on this Wi-Fi */
  lnUseLocal: string;
  /** You are signed out, but this phone is full and still keeps your session. Free some space, then sign in and log out again. */
  loNotForgotten: string;
  /** Should this phone tell where you are? */
  locAsk: string;
  /** For your location automations and who is home */
  locNotifText: string;
  /** KESTRIN location */
  locNotifTitle: string;
  /** This phone doesn't tell where you are, so this doesn't work from here. */
  locSilent: string;
  /** Log in */
  login: string;
  /** Create an account */
  loginCreateAccount: string;
  /** This account is locked after too many tries. Ask your administrator to unlock it. */
  loginLocked: string;
  /** New to KESTRIN? */
  loginNewHere: string;
  /** Signing you in… */
  loginSigningIn: string;
  /** Login to app */
  loginToApp: string;
  /** Log in to your account */
  loginToYourAccount: string;
  /** Too many attempts. Wait a minute, then try again. */
  loginTooMany: string;
  /** Log in with */
  loginWith: string;
  /** That email and password don't match. Check them and try again. */
  loginWrongCredentials: string;
  /** Kestrin Logo */
  logoDefaultValue: string;
  /** Log out */
  logout: string;
  /** Device address */
  lupAddress: string;
  /** Enter an IP address or a local name. */
  lupAddressBad: string;
  /** Install anyway */
  lupAnyway: string;
  /** That code is not right. Wrong codes so far: {0} */
  lupBadCode: Fill1;
  /** built {0} */
  lupBuilt: Fill1;
  /** The device is already updating. */
  lupBusy: string;
  /** Update a device by its address */
  lupByAddress: string;
  /** For a device this phone has not seen yet */
  lupByAddressSub: string;
  /** Before installing */
  lupCheck: string;
  /** Choose a file */
  lupChoose: string;
  /** An administrator can also approve it in KESTRIN Rivered. */
  lupCloudApprove: string;
  /** 8-digit code */
  lupCode: string;
  /** The sign-in was refused. */
  lupDenied: string;
  /** Updated. The device runs v{0}. */
  lupDone: Fill1;
  /** The sign-in ran out of time. Sign in again. */
  lupExpired: string;
  /** Ends in {0} */
  lupExpiresIn: Fill1;
  /** The firmware did not install: {0} */
  lupFailed: Fill1;
  /** Firmware file */
  lupFile: string;
  /** Get a code */
  lupGetCode: string;
  /** Install v{0} */
  lupInstall: Fill1;
  /** Keep on this phone */
  lupKeep: string;
  /** Keep the phone near the device, and don't switch the device off. */
  lupKeepClose: string;
  /** Kept on this phone */
  lupKept: string;
  /** Too many tries. Try again in {0} s. */
  lupLockedOut: Fill1;
  /** The device restarted, but its version could not be read from here. */
  lupNoCheck: string;
  /** No firmware is kept on this phone yet. While online, keep a copy from Firmware update, or choose a .bin file. */
  lupNoSaved: string;
  /** That file is not ESP32 firmware. */
  lupNotFirmware: string;
  /** Press the BOOT button on the device for about a second. */
  lupPressBoot: string;
  /** Remove from this phone */
  lupRemoveSaved: string;
  /** The device is restarting with the new firmware… */
  lupRestarting: string;
  /** The device came back on v{0}; it did not keep the new firmware. */
  lupRolledBack: Fill1;
  /** Runs v{0} on {1} */
  lupRunning: Fill2;
  /** Sending… {0}% */
  lupSending: Fill1;
  /** Sign in to the device */
  lupSignIn: string;
  /** Sign in */
  lupSignInBtn: string;
  /** Installing firmware needs the device's administrator account. */
  lupSignInHint: string;
  /** {0} · on this Wi-Fi */
  lupSubtitle: Fill1;
  /** Update firmware */
  lupTitle: string;
  /** The device did not answer. Check that the phone is on the same Wi-Fi. */
  lupUnreachable: string;
  /** Use code */
  lupUseCode: string;
  /** Waiting for approval */
  lupWaiting: string;
  /** {0} is not named in this file, so it was probably built for another board. */
  lupWarnBoard: Fill1;
  /** Updates on this device are paused in KESTRIN Rivered. */
  lupWarnLocked: string;
  /** This file is older than what the device runs. */
  lupWarnOlder: string;
  /** This file is firmware for {0}, not this device's. */
  lupWarnProduct: Fill1;
  /** The device already runs v{0}. */
  lupWarnSame: Fill1;
  /** Will install v{0} */
  lupWillInstall: Fill1;
  /** Wrong user name or password. */
  lupWrongPassword: string;
  /** Major */
  major: string;
  /** Turn the map to north */
  mapNorthUp: string;
  /** Mark all as read */
  markAllAsRead: string;
  /** Mark as read */
  markAsRead: string;
  /** Metric */
  metricUnitSystem: string;
  /** Backup code */
  mfaProviderBackupCode: string;
  /** Email */
  mfaProviderEmail: string;
  /** SMS */
  mfaProviderSms: string;
  /** Authenticator app */
  mfaProviderTopt: string;
  /** Minor */
  minor: string;
  /** minutes */
  minutes: string;
  /** Automation installed (turned off); turn it on in Automation */
  mktAutoDone: string;
  /** automation */
  mktAutomation: string;
  /** Could not reach the server. This is a connection problem, not an empty catalogue. */
  mktBackendDown: string;
  /** Enter the site’s latitude (−90 to 90) and longitude (−180 to 180). */
  mktBadPlace: string;
  /** Farming */
  mktCatAgriculture: string;
  /** Climate and water */
  mktCatClimate: string;
  /** Energy */
  mktCatEnergy: string;
  /** Industry */
  mktCatIndustrial: string;
  /** Lighting */
  mktCatLighting: string;
  /** Scenes */
  mktCatScenes: string;
  /** Security */
  mktCatSecurity: string;
  /** {0, plural, one {{0} ready-made automation or scene} other {{0} ready-made automations and scenes}} */
  mktCount: Count1;
  /** Device this controls */
  mktDevice: string;
  /** Install */
  mktInstall: string;
  /** Could not install this template */
  mktInstallFailed: string;
  /** Install “{0}” */
  mktInstallTitle: Fill1;
  /** {0} (installed from the templates) */
  mktInstalledDesc: Fill1;
  /** Latitude */
  mktLatitude: string;
  /** Longitude */
  mktLongitude: string;
  /** No devices to install onto */
  mktNoDevices: string;
  /** Could not load your devices */
  mktNoDevicesLoad: string;
  /** No ready-made automations yet */
  mktNone: string;
  /** It arrives switched off: nothing runs until you have checked it and switched it on. */
  mktOffHint: string;
  /** {0, plural, one {Your plan allows {0} automation, and it is in use. Remove it first, or ask for a bigger plan on Plan & usage.} other {Your plan allows {0} automations, and all of them are in use. Remove one first, or ask for a bigger plan on Plan & usage.}} */
  mktPlanFull: Count1;
  /** scene */
  mktScene: string;
  /** Scene installed; find it under Scenes */
  mktSceneDone: string;
  /** It is ready to run from Scenes as soon as it is installed. */
  mktSceneHint: string;
  /** This template follows sunrise and sunset, so it needs your site’s location. */
  mktSun: string;
  /** Notifies you when sensor 1 goes above 38 °C. */
  mktTHighTempWarningDesc: string;
  /** High temperature warning */
  mktTHighTempWarningName: string;
  /** Notifies you the moment one of the device’s expansion chips stops answering. */
  mktTIoFaultNotifyDesc: string;
  /** Expansion board fault */
  mktTIoFaultNotifyName: string;
  /** Switches outputs 1 and 2 off at 23:00 every night. */
  mktTLightsBedtimeOffDesc: string;
  /** Lights off at bedtime */
  mktTLightsBedtimeOffName: string;
  /** Switches output 1 on at sunset every day. You can move it earlier or later after installing. */
  mktTLightsSunsetDesc: string;
  /** Lights on at sunset */
  mktTLightsSunsetName: string;
  /** Runs output 1 for 15 minutes at 06:00 every day. */
  mktTMorningPumpDesc: string;
  /** Morning pump, 15 minutes */
  mktTMorningPumpName: string;
  /** If input 1 trips between 22:00 and 06:00, sends a notification. */
  mktTNightIntrusionDesc: string;
  /** Intruder at night */
  mktTNightIntrusionName: string;
  /** Switches outputs 1 to 4 off at 23:30, so nothing idles all night. */
  mktTNightlyAllOffDesc: string;
  /** Night-time shutdown */
  mktTNightlyAllOffName: string;
  /** Notifies you when the meter’s power factor drops below 0.85. */
  mktTPfAlertDesc: string;
  /** Low power factor */
  mktTPfAlertName: string;
  /** Notifies you when it rains where the site is, so you can skip the watering. */
  mktTRainSkipDesc: string;
  /** Rain at the site */
  mktTRainSkipName: string;
  /** One tap: outputs 1 and 2 off, the dimmer to 0. */
  mktTSceneGoodnightDesc: string;
  /** Good night */
  mktTSceneGoodnightName: string;
  /** Dims channel 1 to 25 % and switches output 2 off. */
  mktTSceneMovieDesc: string;
  /** Film time */
  mktTSceneMovieName: string;
  /** When soil moisture drops below 30 %, runs the pump for 10 minutes and notifies you. */
  mktTSoilIrrigationDesc: string;
  /** Water when the soil is dry */
  mktTSoilIrrigationName: string;
  /** Notifies you when the device reports that it has been tampered with. */
  mktTTamperAlertDesc: string;
  /** Tamper notice */
  mktTTamperAlertName: string;
  /** Marketplace */
  mktTitle: string;
  /** Use where I am now */
  mktUseHere: string;
  /** Mobile app */
  mobileApp: string;
  /** Mobile app bundle */
  mobileAppBundle: string;
  /** Mobile dashboard should be configured in device profile! */
  mobileDashboardShouldBeConfiguredInDeviceProfile: string;
  /** More */
  more: string;
  /** Alerts */
  moreAlerts: string;
  /** Connections */
  moreConnections: string;
  /** Data and reports */
  moreDataReports: string;
  /** Help */
  moreHelp: string;
  /** Nothing matches “{0}” */
  moreNoMatch: Fill1;
  /** Try another word. */
  moreNoMatchBody: string;
  /** Search settings, tools and devices */
  moreSearchHint: string;
  /** Settings and tools */
  moreSettingsTools: string;
  /** Calendar */
  mtpCalendar: string;
  /** {0, plural, one {{0} plan} other {{0} plans}} */
  mtpCount: Count1;
  /** Create plan */
  mtpCreate: string;
  /** Could not create it */
  mtpCreateFailed: string;
  /** Could not delete it */
  mtpDeleteFailed: string;
  /** “{0}” will be removed. */
  mtpDeleteMsg: Fill1;
  /** Delete the plan? */
  mtpDeleteTitle: string;
  /** Device (optional for calendar plans) */
  mtpDevice: string;
  /** Direction */
  mtpDirection: string;
  /** Every (days) */
  mtpEvery: string;
  /** {0, plural, one {every {0} day} other {every {0} days}} */
  mtpEveryDays: Count1;
  /** Failure limit */
  mtpFailureLimit: string;
  /** Falling */
  mtpFalling: string;
  /** Interval (units) */
  mtpInterval: string;
  /** Telemetry key */
  mtpKey: string;
  /** Raise the order (days early) */
  mtpLead: string;
  /** {0, plural, one {Your plan allows up to {0} maintenance plan.} other {Your plan allows up to {0} maintenance plans.}} */
  mtpLimit: Count1;
  /** Plan limit reached */
  mtpLimitReached: string;
  /** Meter */
  mtpMeter: string;
  /** This needs the device-control permission */
  mtpNeedsPerm: string;
  /** New plan */
  mtpNew: string;
  /** New maintenance plan */
  mtpNewTitle: string;
  /** No maintenance plans */
  mtpNone: string;
  /** A plan raises a work order when service is due. */
  mtpNoneBody: string;
  /** Plan */
  mtpPlan: string;
  /** Predictive */
  mtpPredictive: string;
  /** Rising */
  mtpRising: string;
  /** Marked “{0}” as serviced */
  mtpServiced: Fill1;
  /** Serviced */
  mtpServicedBtn: string;
  /** Maintenance plans */
  mtpTitle: string;
  /** Could not update it */
  mtpUpdateFailed: string;
  /** {0} of {1} used */
  mtpUsed: Fill2;
  /** {0} is already on a Matter fabric. You can share it to more ecosystems from the controller app, or remove it on the web to pair it fresh. */
  mtrAlready: Fill1;
  /** Pairing code copied */
  mtrCodeCopied: string;
  /** This device runs the HomeKit firmware. Pair it from the Apple Home app with the code shown on the device’s web page. */
  mtrHomekitVariant: string;
  /** In Apple Home, Google Home, Alexa or SmartThings choose “Add device → Matter” and scan this QR (or enter the code). Your phone must be on the same network as {0}. */
  mtrHowTo: Fill1;
  /** Manual pairing code */
  mtrManualCode: string;
  /** The device did not answer. Try again. */
  mtrNoAnswer: string;
  /** tap to copy */
  mtrTapCopy: string;
  /** Could not reach the device. Is it online? */
  mtrUnreachable: string;
  /** About */
  ndAbout: string;
  /** App */
  ndApp: string;
  /** App: not registered */
  ndAppNone: string;
  /** {0, plural, one {App: {0} phone} other {App: {0} phones}} */
  ndAppPhones: Count1;
  /** Bell */
  ndBell: string;
  /** Account */
  ndCatAccount: string;
  /** Alarm */
  ndCatAlarm: string;
  /** Announcement */
  ndCatAnnouncement: string;
  /** Billing */
  ndCatBilling: string;
  /** AI insight */
  ndCatInsight: string;
  /** Planned maintenance */
  ndCatMaintenance: string;
  /** Report */
  ndCatReport: string;
  /** Security */
  ndCatSecurity: string;
  /** {0}: {1} */
  ndChannelResult: Fill2;
  /** Check it works */
  ndCheck: string;
  /** Connected */
  ndConnected: string;
  /** Include the country code. */
  ndCountryCode: string;
  /** Disconnect */
  ndDisconnect: string;
  /** Email */
  ndEmail: string;
  /** Leave */
  ndLeave: string;
  /** Your changes are not saved. */
  ndLeaveBody: string;
  /** Leave without saving? */
  ndLeaveTitle: string;
  /** A lock means the notice has to reach you. WhatsApp needs your agreement below. */
  ndLockNote: string;
  /** Without a phone number, SMS and WhatsApp messages have nowhere to go. */
  ndNoPhoneYet: string;
  /** Not connected */
  ndNotConnected: string;
  /** not sent */
  ndNotSent: string;
  /** on its way */
  ndOnItsWay: string;
  /** Phone for SMS and WhatsApp */
  ndPhone: string;
  /** That number does not look right. Include the country code, like +91 98765 43210. */
  ndPhoneBad: string;
  /** Leave it empty to use {0} from your profile. */
  ndPhoneProfile: Fill1;
  /** Phone and WhatsApp */
  ndPhoneWa: string;
  /** This phone is not connected for notifications yet */
  ndPushNotLinked: string;
  /** Check the internet connection, then try again. */
  ndPushNotLinkedBody: string;
  /** Notifications are off on this phone */
  ndPushOff: string;
  /** Alarms and messages do not show here until you turn them on. */
  ndPushOffBody: string;
  /** Notifications are on for this phone */
  ndPushOn: string;
  /** Contact support so it can be set up. */
  ndPushServerOffBody: string;
  /** KESTRIN cannot send notifications to phones yet */
  ndPushServerOffBy: string;
  /** Turn on */
  ndPushTurnOn: string;
  /** Quiet hours */
  ndQuiet: string;
  /** No app, SMS or WhatsApp messages unless it is critical. The bell and email still arrive. */
  ndQuietBody: string;
  /** Keep my phone quiet */
  ndQuietPhone: string;
  /** Save first, so the test uses your new settings. */
  ndSaveFirst: string;
  /** Saved. It applies from the next notification. */
  ndSaved: string;
  /** Send me a test */
  ndSendTest: string;
  /** What reaches you, and how */
  ndSubtitle: string;
  /** Alerts and device control from a Telegram chat. After connecting, send /help to the bot. */
  ndTelegramBody: string;
  /** Alerts in a Telegram chat. After connecting, send /help to the bot. */
  ndTelegramBodyAlerts: string;
  /** Telegram was not connected. Try again. */
  ndTelegramFailed: string;
  /** Telegram disconnected. */
  ndTelegramGone: string;
  /** Telegram is not set up on the server. */
  ndTelegramMissing: string;
  /** Tap Start in the Telegram chat, then come back and pull down to refresh. */
  ndTelegramStart: string;
  /** Telegram was not disconnected. Try again. */
  ndTelegramUnlinkFailed: string;
  /** The test was not sent. Try again. */
  ndTestFailed: string;
  /** Test sent */
  ndTestSent: string;
  /** My notifications */
  ndTitle: string;
  /** I agree to receive notifications from KESTRIN on WhatsApp */
  ndWaAgree: string;
  /** Alerts and account notices about your company, on this number. Untick it any time to stop. */
  ndWaBody: string;
  /** the app is not installed, or its notifications are off */
  ndWhyNoApp: string;
  /** no email address on your account */
  ndWhyNoEmail: string;
  /** no phone number */
  ndWhyNoPhone: string;
  /** Telegram is not linked */
  ndWhyNoTelegram: string;
  /** you have not agreed to WhatsApp messages */
  ndWhyNoWa: string;
  /** you turned it off */
  ndWhyOff: string;
  /** your quiet hours */
  ndWhyQuiet: string;
  /** New password */
  newPassword: string;
  /** New password again */
  newPassword2: string;
  /** New password again is required. */
  newPassword2RequireText: string;
  /** New password is required. */
  newPasswordRequireText: string;
  /** New user? */
  newUserText: string;
  /** Next */
  next: string;
  /** {0} asks first, so the tag did not switch it. Open the app and tap the tag again. */
  nflAskFirst: Fill1;
  /** Done: “{0}” on {1} */
  nflDone: Fill2;
  /** {0} → off */
  nflNamedOff: Fill1;
  /** {0} → on */
  nflNamedOn: Fill1;
  /** {0} → toggle */
  nflNamedToggle: Fill1;
  /** Run “{0}” on {1}? */
  nflMeant: Fill2;
  /** Another app may have asked for this. If you haven’t just tapped a tag, say no. */
  nflMeantBody: string;
  /** You are not allowed to control devices, so the tag did nothing. */
  nflNotAllowed: string;
  /** {0} did not answer. It is tried again if you open the app in the next {1} minutes. */
  nflQueued: Fill2;
  /** {0, plural, one {A tag that could not run earlier has now run.} other {{0} tags that could not run earlier have now run.}} */
  nflRanQueued: Count1;
  /** This tag asks for something a tag cannot do, so nothing was sent. */
  nflRefused: string;
  /** Running “{0}” on {1}… */
  nflRunning: Fill2;
  /** NFC is on. Tap a tag anywhere in the app to run it. */
  nfsActive: string;
  /** Turn on background NFC */
  nfsEnable: string;
  /** NFC is off. Turn it on to start tapping tags. */
  nfsOffBody: string;
  /** Could not start NFC. Is it turned on in settings? */
  nfsStartFailed: string;
  /** Stop NFC */
  nfsStop: string;
  /** Tap a programmed tag to run its action */
  nfsSubtitle: string;
  /** NFC actions */
  nfsTitle: string;
  /** NFC unavailable */
  nfsUnavailable: string;
  /** NFC is off or not supported. Turn on NFC in your phone settings. */
  nfsUnsupported: string;
  /** Choose what tapping the tag should do, then hold a blank NFC tag to the phone to program it. */
  nfwChoose: string;
  /** Could not write the tag */
  nfwCouldNotWrite: string;
  /** Flag {0} → off */
  nfwFlagOff: Fill1;
  /** Flag {0} → on */
  nfwFlagOn: Fill1;
  /** Flag {0} → toggle */
  nfwFlagToggle: Fill1;
  /** Hold a blank tag to program it */
  nfwHoldBlank: string;
  /** Hold your {0} tag near the phone */
  nfwHoldTag: Fill1;
  /** Hold the tag to the phone… */
  nfwHoldToPhone: string;
  /** KESTRIN NFC active — tap a tag */
  nfwListening: string;
  /** This device has no actions that can go on a tag yet. */
  nfwNoActions: string;
  /** This tag cannot be written to */
  nfwNotWritable: string;
  /** OK */
  nfwOk: string;
  /** Output {0} → off */
  nfwOutOff: Fill1;
  /** Output {0} → on */
  nfwOutOn: Fill1;
  /** Output {0} → toggle */
  nfwOutToggle: Fill1;
  /** Tag programmed */
  nfwProgrammed: string;
  /** Send IR {0} */
  nfwSendIr: Fill1;
  /** Send RF {0} */
  nfwSendRf: Fill1;
  /** Could not start NFC: {0} */
  nfwStartFailed: Fill1;
  /** The tag is too small */
  nfwTooSmall: string;
  /** NFC is not available or is turned off */
  nfwUnavailable: string;
  /** NFC: couldn’t reach {0} */
  nfwUnreachable: Fill1;
  /** Tapping this tag now runs “{0}” on {1}. */
  nfwWillRun: Fill2;
  /** Write to the tag */
  nfwWrite: string;
  /** Writing failed */
  nfwWriteFailed: string;
  /** Writing failed: {0} */
  nfwWriteFailedE: Fill1;
  /** No */
  no: string;
  /** No 2FA providers found */
  no2faProvidersFound: string;
  /** No alarms found */
  noAlarmsFound: string;
  /** No dashboards found */
  noDashboardsFound: string;
  /** No notifications found */
  noNotificationsFound: string;
  /** No results found */
  noResultsFound: string;
  /** North America */
  northAmerica: string;
  /** N. Virginia */
  northAmericaRegionShort: string;
  /** Not found */
  notFound: string;
  /** Not implemented! */
  notImplemented: string;
  /** Not removed. Check the connection and try again. */
  notRemovedTryAgain: string;
  /** Not saved. Check the connection and try again. */
  notSavedTryAgain: string;
  /** Notification request */
  notificationRequest: string;
  /** Notification rule */
  notificationRule: string;
  /** Notification target */
  notificationTarget: string;
  /** Notification template */
  notificationTemplate: string;
  /** {0, plural, one {Notification} other {Notifications}} */
  notifications: Count1;
  /** Critical alarms */
  ntChannelCritical: string;
  /** Alarms that need somebody now */
  ntChannelCriticalDesc: string;
  /** General */
  ntChannelGeneral: string;
  /** Alarms, reports and news */
  ntChannelGeneralDesc: string;
  /** Quiet */
  ntChannelQuiet: string;
  /** Notifications that arrive without sound */
  ntChannelQuietDesc: string;
  /** The notification was not deleted. Try again. */
  ntDeleteFailed: string;
  /** Notifications could not be loaded */
  ntLoadFailed: string;
  /** Could not mark them as read. Try again. */
  ntMarkFailed: string;
  /** All caught up */
  ntfCaughtUp: string;
  /** Delivery settings */
  ntfDelivery: string;
  /** Mark all as read */
  ntfMarkAll: string;
  /** Only the newest {0} are shown. */
  ntfNewestOnly: Fill1;
  /** Nothing here */
  ntfNothing: string;
  /** {0} unread */
  ntfUnread: Fill1;
  /** Oauth2 client */
  oauth2Client: string;
  /** Open app settings */
  openAppSettings: string;
  /** You don't have enough permissions for "{0}" to proceed. Please open app settings, grant permissions and trap "Try Again". */
  openAppSettingsToGrantPermissionMessage: Fill1;
  /** To continue, open the settings and allow access to the camera. */
  openSettingsAndGrantAccessToCameraToContinue: string;
  /** Open Wi-Fi settings */
  openWifiSettings: string;
  /** All clear */
  opvAllClear: string;
  /** {0, plural, one {{0} item needs attention} other {{0} items need attention}} */
  opvAttention: Count1;
  /** Batches */
  opvBatches: string;
  /** {0} done · {1} failed */
  opvDoneFailed: Fill2;
  /** turned on */
  opvEnabled: string;
  /** Escalating */
  opvEscalating: string;
  /** {0} in 24 h */
  opvIn24h: Fill1;
  /** No overview yet. It appears once automation activity builds up. */
  opvNoOverview: string;
  /** no runs */
  opvNoRuns: string;
  /** {0} overdue · {1} soon */
  opvOverdueSoon: Fill2;
  /** Rules */
  opvRules: string;
  /** Runs (24 h) */
  opvRuns: string;
  /** Live overview */
  opvSubtitle: string;
  /** {0}% worked */
  opvSuccess: Fill1;
  /** Operations */
  opvTitle: string;
  /** or */
  or: string;
  /** Originator */
  originator: string;
  /** “{0}” is away. The package stays assigned to it, and it may install it once it is back. */
  otaAssigned: Fill1;
  /** Checking every {0} s */
  otaChecking: Fill1;
  /** Send */
  otaDeploy: string;
  /** This sends “{0} v{1}” to “{2}”. The device downloads the firmware and restarts itself when it has it. Once the device starts writing it, this cannot be undone or stopped. */
  otaDeployMsg: Fill3;
  /** Send the firmware update? */
  otaDeployTitle: string;
  /** Update complete: “{0}” now reports v{1}. */
  otaDone: Fill2;
  /** Could not send it: {0} */
  otaFailed: Fill1;
  /** Firmware package */
  otaFwPackage: string;
  /** Could not keep a copy: {0} */
  otaKeepFailed: Fill1;
  /** v{0} is kept on this phone, for updates without internet. */
  otaKeptMsg: Fill1;
  /** No answer after {0} min: “{1}” has not reported v{2} yet. It still reports {3}. The download may still be running, or the device is offline; check again later. */
  otaLate: Fill4;
  /** Could not load the firmware packages or devices. */
  otaLoadFailed: string;
  /** No device credentials were found, so the download address would be broken; the update was not sent. */
  otaNoCreds: string;
  /** No firmware packages yet. Upload firmware on the web first, then send it from here. */
  otaNoPackages: string;
  /** none reported yet */
  otaNoReport: string;
  /** nothing */
  otaNothing: string;
  /** “{0}” is made for another type of device. “{1}” could stop working with it. */
  otaOtherType: Fill2;
  /** OTA package */
  otaPackage: string;
  /** reported v{0} */
  otaReported: Fill1;
  /** Update sent to “{0}”. It already reports v{1}, so a version change cannot confirm this re-flash; watch the device itself for the restart. */
  otaSameVersion: Fill2;
  /** Send update */
  otaSend: string;
  /** Update sent to “{0}”. Waiting for the device to report the new version… */
  otaSent: Fill1;
  /** Stop watching */
  otaStopWatching: string;
  /** Stopped watching “{0}”. The update was sent and may still land; v{1} was never confirmed here. */
  otaStopped: Fill2;
  /** Target device */
  otaTarget: string;
  /** the device */
  otaTheDevice: string;
  /** Firmware update */
  otaTitle: string;
  /** Waiting for “{0}” to report v{1}… Still on {2} · {3} s of {4} min. */
  otaWaiting: Fill5;
  /** Resource */
  ovResource: string;
  /** That did not work */
  ovrActionFailed: string;
  /** {0} active */
  ovrActive: Fill1;
  /** Override applied */
  ovrApplied: string;
  /** Apply override */
  ovrApply: string;
  /** Go back when it ends */
  ovrAutoRevert: string;
  /** End it now without switching back */
  ovrCancelHint: string;
  /** Could not apply it */
  ovrCouldNot: string;
  /** device */
  ovrDevice: string;
  /** {0} · ends in {1} */
  ovrEnds: Fill2;
  /** ending… */
  ovrExpiring: string;
  /** Flag */
  ovrFlag: string;
  /** For */
  ovrFor: string;
  /** Level */
  ovrKindLevel: string;
  /** Label (optional) */
  ovrLabel: string;
  /** e.g. Pump run by hand */
  ovrLabelPlaceholder: string;
  /** The override has ended. “{0}” stays as it is now. */
  ovrLeft: Fill1;
  /** Override limit reached */
  ovrLimit: string;
  /** Override */
  ovrNew: string;
  /** No devices available */
  ovrNoDevices: string;
  /** No active overrides */
  ovrNone: string;
  /** Control a device by hand for a set time. */
  ovrNoneBody: string;
  /** Release */
  ovrRelease: string;
  /** End it now and switch back */
  ovrReleaseHint: string;
  /** When the time is up, the level is set to 0. */
  ovrRevertLevel: string;
  /** When the time is up the override just ends; nothing is sent. */
  ovrRevertNone: string;
  /** When the time is up, the opposite is sent: on becomes off, off becomes on. */
  ovrRevertOpposite: string;
  /** {0} · goes back in {1} */
  ovrReverts: Fill2;
  /** Manual override */
  ovrTitle: string;
  /** Password */
  password: string;
  /** The two passwords are not the same. */
  passwordErrorNotification: string;
  /** Forgot password? */
  passwordForgotText: string;
  /** Password is required. */
  passwordRequireText: string;
  /** Reset password */
  passwordReset: string;
  /** A link to reset your password was sent. */
  passwordResetLinkSuccessfullySentNotification: string;
  /** Enter your account’s email address, and we will send you a link to reset your password. */
  passwordResetText: string;
  /** Password successfully changed */
  passwordSuccessNotification: string;
  /** This is a KESTRIN Q panel: its screen, its Home Assistant and its plugins are on the panel’s page. */
  pcAboutPage: string;
  /** On the panel */
  pcActions: string;
  /** Alert */
  pcAlert: string;
  /** Shown full screen until someone taps OK. */
  pcAlertBody: string;
  /** Heading */
  pcAlertHeading: string;
  /** How urgent */
  pcAlertLevel: string;
  /** Alert shown on the panel */
  pcAlertSent: string;
  /** Message */
  pcAlertText: string;
  /** An alert on the panel */
  pcAlertTitle: string;
  /** The panel’s screen app is not running. */
  pcAppNotRunning: string;
  /** The panel backs itself up every night, encrypted with a password only its owner has. Rivered can keep the last {0}; it cannot open them. */
  pcBackupsDescription: Fill1;
  /** in Rivered */
  pcBackupsInConnect: string;
  /** Keep backups in Rivered */
  pcBackupsKeep: string;
  /** Last backup: {0}, {1} */
  pcBackupsLast: Fill2;
  /** The last backup failed: {0} */
  pcBackupsLastFailed: Fill1;
  /** Backed up: {0} */
  pcBackupsMade: Fill1;
  /** The panel has no backup password yet. Set one on the panel: Settings → Hub → Backups. */
  pcBackupsNoPassword: string;
  /** None kept yet. The next comes tonight, or with Back up now. */
  pcBackupsNone: string;
  /** That did not work */
  pcBackupsNotDone: string;
  /** This server does not keep panel backups. */
  pcBackupsNotSetUp: string;
  /** Back up now */
  pcBackupsNow: string;
  /** The panel is offline. Back up now works while it is online. */
  pcBackupsOffline: string;
  /** on the panel */
  pcBackupsOnPanel: string;
  /** on USB drive {0} */
  pcBackupsOnUsb: Fill1;
  /** The panel itself sends none to Rivered: turn on "Also to Kestrin Rivered" in its Backups settings. */
  pcBackupsPanelOff: string;
  /** To put one back, use the panel (Settings → Hub → Backups): it asks for the password. */
  pcBackupsRestoreHint: string;
  /** Backups */
  pcBackupsTitle: string;
  /** Rivered takes no more backups from this panel. The ones kept stay. */
  pcBackupsTurnedOff: string;
  /** Rivered keeps this panel's backups now. */
  pcBackupsTurnedOn: string;
  /** Cancel */
  pcCancel: string;
  /** This panel could not be opened */
  pcCantOpen: string;
  /** Update */
  pcCheckUpdate: string;
  /** Looking for an update */
  pcChecking: string;
  /** Processor {0}% */
  pcCpu: Fill1;
  /** Devices */
  pcDevices: string;
  /** {0} runs by itself */
  pcFlowsByItself: Fill1;
  /** The panel's own automations. They run on the panel, with or without the internet. */
  pcFlowsDescription: string;
  /** Flows are made and changed on the panel (Settings, Flows) or in its web page on the local network. */
  pcFlowsEditHint: string;
  /** Last run {0}: {1} */
  pcFlowsLastRun: Fill2;
  /** Paused: it kept starting itself */
  pcFlowsLoopGuard: string;
  /** Has not run yet */
  pcFlowsNever: string;
  /** No flows yet. Make them on the panel: Settings, Flows. */
  pcFlowsNone: string;
  /** The panel is offline. */
  pcFlowsOffline: string;
  /** cancelled */
  pcFlowsOutcomeCancelled: string;
  /** done */
  pcFlowsOutcomeDone: string;
  /** failed */
  pcFlowsOutcomeFailed: string;
  /** stopped at a Stop step */
  pcFlowsOutcomeStopped: string;
  /** too many steps */
  pcFlowsOutcomeTooLong: string;
  /** Reading the panel's flows… */
  pcFlowsReading: string;
  /** Run now */
  pcFlowsRun: string;
  /** Running */
  pcFlowsRunning: string;
  /** Scene on Home */
  pcFlowsScene: string;
  /** {0} started. */
  pcFlowsStarted: Fill1;
  /** Flows */
  pcFlowsTitle: string;
  /** waits for someone to install it */
  pcHaAutoUpdateOff: string;
  /** installs by itself at night */
  pcHaAutoUpdateOn: string;
  /** Off: switched off on the panel or here. */
  pcHaBridgeOff: string;
  /** Devices: {0}, entities: {1}. Controllable here. */
  pcHaBridgeRunning: Fill2;
  /** Starting… */
  pcHaBridgeStarting: string;
  /** Catching up: {0} KB still to send. */
  pcHaCatchingUp: Fill1;
  /** Its devices in Rivered */
  pcHaInConnect: string;
  /** This panel does not look after a Home Assistant. */
  pcHaNone: string;
  /** Home Assistant is not answering the panel. */
  pcHaNotAnswering: string;
  /** Rivered is setting this panel up for them; it connects again to take it up. */
  pcHaNotGateway: string;
  /** The panel is offline; its Home Assistant devices are below as last known. */
  pcHaOffline: string;
  /** on the network */
  pcHaOnNetwork: string;
  /** on the panel */
  pcHaOnPanel: string;
  /** Home Assistant {0}, running {1} */
  pcHaRunning: Fill2;
  /** Home Assistant on this panel */
  pcHaTitle: string;
  /** Update to {0} offered */
  pcHaUpdate: Fill1;
  /** Home */
  pcHome: string;
  /** The panel’s software is too old for this. Update the panel first. */
  pcHubTooOld: string;
  /** hub {0} */
  pcHubVersion: Fill1;
  /** Critical, with sound */
  pcLevelCritical: string;
  /** For information */
  pcLevelInfo: string;
  /** Warning */
  pcLevelWarning: string;
  /** Lock */
  pcLock: string;
  /** The panel is locked */
  pcLocked: string;
  /** Memory */
  pcMemory: string;
  /** The panel did not answer. It may be offline or busy. */
  pcNoAnswer: string;
  /** The panel did not do it */
  pcNotDone: string;
  /** Nothing */
  pcNothingWaiting: string;
  /** Offline */
  pcOffline: string;
  /** The panel is offline: these work once it is back. */
  pcOfflineActions: string;
  /** Offline since {0} */
  pcOfflineSince: Fill1;
  /** Online */
  pcOnline: string;
  /** Open the panel */
  pcOpen: string;
  /** Panels */
  pcPanels: string;
  /** Can be installed */
  pcPluginsAvailable: string;
  /** Check for updates */
  pcPluginsCheck: string;
  /** Catalog checked {0} */
  pcPluginsChecked: Fill1;
  /** Install */
  pcPluginsInstall: string;
  /** Installing {0}% */
  pcPluginsJobInstall: Fill1;
  /** Removing */
  pcPluginsJobRemove: string;
  /** Updating {0}% */
  pcPluginsJobUpdate: Fill1;
  /** The panel is offline. */
  pcPluginsOffline: string;
  /** Reading the panel's plugins… */
  pcPluginsReading: string;
  /** Restart */
  pcPluginsRestart: string;
  /** Start */
  pcPluginsStart: string;
  /** Failed */
  pcPluginsStateFailed: string;
  /** Not installed */
  pcPluginsStateNotInstalled: string;
  /** Switched off */
  pcPluginsStateOff: string;
  /** Restarting */
  pcPluginsStateRestarting: string;
  /** Running */
  pcPluginsStateRunning: string;
  /** Starting */
  pcPluginsStateStarting: string;
  /** Stopped */
  pcPluginsStateStopped: string;
  /** Not answering */
  pcPluginsStateUnhealthy: string;
  /** Stop */
  pcPluginsStop: string;
  /** Plugins */
  pcPluginsTitle: string;
  /** Update to {0} */
  pcPluginsUpdateTo: Fill1;
  /** Restart Windows */
  pcReboot: string;
  /** The screen goes dark for a minute or two. Automations and Home Assistant stop until it is back. */
  pcRebootBody: string;
  /** Restart the panel's Windows? */
  pcRebootTitle: string;
  /** The panel is restarting */
  pcRebooting: string;
  /** Refresh */
  pcRefresh: string;
  /** Reload */
  pcReload: string;
  /** Reloaded */
  pcReloaded: string;
  /** Restart the app */
  pcRestartApp: string;
  /** The app is restarting */
  pcRestarting: string;
  /** Screen */
  pcScreen: string;
  /** Locked */
  pcScreenStateLocked: string;
  /** App not running */
  pcScreenStateOff: string;
  /** On */
  pcScreenStateOn: string;
  /** Clock screen */
  pcScreenStateSaver: string;
  /** Screenshot */
  pcScreenshot: string;
  /** What the panel's screen shows */
  pcScreenshotAlt: string;
  /** Send */
  pcSend: string;
  /** Show… */
  pcShow: string;
  /** Showing {0} */
  pcShowing: Fill1;
  /** Clock screen */
  pcSleep: string;
  /** The panel shows it now */
  pcSwitched: string;
  /** Running for */
  pcUptime: string;
  /** Waiting for the internet */
  pcWaiting: string;
  /** Kept on the panel while it is offline, sent when it is back. */
  pcWaitingHint: string;
  /** Wake */
  pcWake: string;
  /** Agree and continue */
  pcsAgree: string;
  /** Agree again to keep using the app */
  pcsAgreeAgain: string;
  /** Before you start */
  pcsBeforeStart: string;
  /** Our privacy notice has changed */
  pcsChanged: string;
  /** Your name, email and phone number; your company, sites and role; the readings, settings and location of your devices; the alarms and messages we send you; and records of sign-ins and changes. */
  pcsCollect: string;
  /** What we collect. */
  pcsCollectHead: string;
  /** How KESTRIN uses your data */
  pcsHowUses: string;
  /** Notice version {0} */
  pcsNoticeVersion: Fill1;
  /** Read the full privacy notice */
  pcsReadFull: string;
  /** Get a copy, correct or erase your data, withdraw consent, name a nominee, and complain, under {0} or at {1}. We answer within {2} days. You may also complain to the Data Protection Board of India. */
  pcsRights: Fill3;
  /** Your rights. */
  pcsRightsHead: string;
  /** Saving… */
  pcsSaving: string;
  /** Use AI features (optional) */
  pcsUseAi: string;
  /** What you ask the AI assistant, and the device data it needs to answer, is sent to Google Gemini. You can change this later under {0}. */
  pcsUseAiBody: Fill1;
  /** Our hosting in the EU (France), email (Zoho), app notifications (Google Firebase) and, only if you use them, AI features (Google Gemini), voice assistants, SMS or WhatsApp. They process it only for us. */
  pcsWho: string;
  /** Who else sees it. */
  pcsWhoHead: string;
  /** To run your devices, dashboards and automations, send the alerts you set up, keep your account secure, bill your company, and meet the law. */
  pcsWhy: string;
  /** Why. */
  pcsWhyHead: string;
  /** Permissions */
  permissions: string;
  /** You don't have enough permissions for "{0}" to proceed. Please grant the required permissions and tap "Try Again". */
  permissionsNotEnoughMessage: Fill1;
  /** Add device */
  pfAddButton: string;
  /** Added */
  pfAlreadyAdded: string;
  /** Bluetooth */
  pfFoundBluetooth: string;
  /** Found {0} */
  pfFoundCount: Fill1;
  /** KESTRIN devices */
  pfFoundKestrin: string;
  /** Nothing found. Check that the device is on and on the same network, or type it in. */
  pfFoundNone: string;
  /** On the panel's USB ports */
  pfFoundUsb: string;
  /** Devices with a web page */
  pfFoundWeb: string;
  /** WLED lights */
  pfFoundWled: string;
  /** Bluetooth */
  pfKindBluetooth: string;
  /** Camera */
  pfKindCamera: string;
  /** ESP32 board */
  pfKindEspBoard: string;
  /** ESPHome */
  pfKindEsphome: string;
  /** Home Assistant */
  pfKindHomeAssistant: string;
  /** Hue bridge */
  pfKindHue: string;
  /** KESTRIN */
  pfKindKestrin: string;
  /** KESTRIN, not set up */
  pfKindKestrinSetup: string;
  /** Printer */
  pfKindPrinter: string;
  /** Serial adapter */
  pfKindSerial: string;
  /** Shelly */
  pfKindShelly: string;
  /** Web page */
  pfKindWeb: string;
  /** WLED */
  pfKindWled: string;
  /** Zigbee stick */
  pfKindZigbeeStick: string;
  /** Z-Wave stick */
  pfKindZwaveStick: string;
  /** A board on a USB cable, probably an ESP32, such as an KESTRIN device being set up. */
  pfNoteEsp: string;
  /** A serial adapter, for example RS-485 for Modbus, for the industrial plugin. */
  pfNoteSerial: string;
  /** An KESTRIN device waiting for its Wi-Fi. Set it up with the KESTRIN app, then search again. */
  pfNoteSetup: string;
  /** A Zigbee stick. Set it up, and its devices show on the panel, in Home Assistant and in Rivered. */
  pfNoteZigbee: string;
  /** A Z-Wave stick. Set it up, and Home Assistant gets its devices. */
  pfNoteZwave: string;
  /** Search */
  pfSearch: string;
  /** Search again */
  pfSearchAgain: string;
  /** Looking on the network, USB and Bluetooth… */
  pfSearching: string;
  /** Analog input */
  phChanAdc: string;
  /** Counter */
  phChanCounter: string;
  /** Analog output */
  phChanDac: string;
  /** Energy */
  phChanEnergy: string;
  /** Flag */
  phChanFlag: string;
  /** Input */
  phChanInput: string;
  /** IR */
  phChanIr: string;
  /** Output */
  phChanOutput: string;
  /** RF */
  phChanRf: string;
  /** Scene */
  phChanScene: string;
  /** Sensor */
  phChanSensor: string;
  /** Light */
  phChanWled: string;
  /** Zigbee */
  phChanZigbee: string;
  /** Favourites */
  phFavorites: string;
  /** All lights off */
  phLightsOff: string;
  /** Control token refused */
  phLocalBadToken: string;
  /** Off */
  phLocalOff: string;
  /** On */
  phLocalOn: string;
  /** Connected */
  phLocalOnline: string;
  /** Reading… */
  phLocalReading: string;
  /** Unreachable */
  phLocalUnreachable: string;
  /** Not in a room */
  phNoRoom: string;
  /** Not answering the panel */
  phNotAnswering: string;
  /** {0} on */
  phOnCount: Fill1;
  /** Floor plan */
  phPlan: string;
  /** {0, plural, one {{0} device} other {{0} devices}} */
  phRoomDevices: Count1;
  /** No devices in this room yet. */
  phRoomEmpty: string;
  /** Lights off */
  phRoomLightsOff: string;
  /** {0} on */
  phRoomOn: Fill1;
  /** Rooms */
  phRooms: string;
  /** Scenes */
  phScenes: string;
  /** {0} not answering */
  phSilent: Fill1;
  /** The panel's Home */
  phTitle: string;
  /** Its rooms and devices, as on its screen */
  phTitleBody: string;
  /** Welcome to your panel */
  phWelcome: string;
  /** Add your devices and give them rooms. They show up here and light up when they are on. */
  phWelcomeHint: string;
  /** Phone */
  phone: string;
  /** Phone is invalid */
  phoneIsInvalid: string;
  /** Phone is required */
  phoneIsRequired: string;
  /** Phone Number in E.164 format, ex. +1201550123 */
  phoneNumberHelperText: string;
  /** Clear */
  pickClear: string;
  /** Places: {0} · Devices: {1} */
  plCount: Fill2;
  /** No places yet */
  plEmpty: string;
  /** Places are set up on the website, under Places. */
  plEmptyBody: string;
  /** Places could not be loaded */
  plLoadFailed: string;
  /** Not in an area yet */
  plNotInArea: string;
  /** Open on the website */
  plOpenWeb: string;
  /** Find a device or machine */
  plSearch: string;
  /** Fault */
  plStFault: string;
  /** Idle */
  plStIdle: string;
  /** Offline */
  plStOffline: string;
  /** OK */
  plStOk: string;
  /** Running */
  plStRunning: string;
  /** Setting up */
  plStSetup: string;
  /** Not wired */
  plStUnwired: string;
  /** Needs a look */
  plStWarning: string;
  /** Places */
  plTitle: string;
  /** Please contact your system administrator */
  pleaseContactYourSystemAdministrator: string;
  /** Please follow the next steps to connect your phone to device */
  pleaseFollowTheNextStepsToConnectYourPhoneTo: string;
  /** Please follow the next steps to reconnect your phone to your regular Wi-Fi */
  pleaseFollowTheNextStepsToReconnectnyourPhoneToYour: string;
  /** Please scan QR code on your device */
  pleaseScanQrCodeOnYourDevice: string;
  /** + Alarm type */
  plusAlarmType: string;
  /** The panel was not linked */
  pnLinkFailed: string;
  /** Panel linked */
  pnLinked: string;
  /** Panel linked, and {0, plural, one {{0} device} other {{0} devices}} sent to it. */
  pnLinkedSent: Count1;
  /** Linking the panel… */
  pnLinking: string;
  /** No panels linked yet */
  pnNone: string;
  /** On the panel, open Settings, Link to Kestrin Rivered, and scan the QR it shows. */
  pnNoneBody: string;
  /** Not ready yet: {0}. They have not said how to reach them on the network. */
  pnNotReady: Fill1;
  /** Open {0} */
  pnOpen: Fill1;
  /** {0, plural, one {{0} device at another site was not sent: a panel gets only its own site’s.} other {{0} devices at other sites were not sent: a panel gets only its own site’s.}} */
  pnOtherSites: Count1;
  /** Scan a panel's QR */
  pnScan: string;
  /** Send my devices */
  pnSend: string;
  /** The devices were not sent */
  pnSendFailed: string;
  /** Sending… */
  pnSending: string;
  /** Sent to the panel: {0}. It takes them up by itself, even if it is offline now. */
  pnSent: Fill1;
  /** The panel’s site could not be read, so no devices were sent. Try again. */
  pnSiteUnknown: string;
  /** They control your devices over your own network */
  pnSubtitle: string;
  /** Enter PIN of {0} to confirm proof of possession */
  popTitle: Fill1;
  /** ZIP / postal code */
  postalCode: string;
  /** Availability */
  prdAvailability: string;
  /** {0, plural, one {{0} machine · OEE today} other {{0} machines · OEE today}} */
  prdCount: Count1;
  /** Machine */
  prdMachine: string;
  /** No machines set up */
  prdNone: string;
  /** Add machines on the Production page on the web; they appear here. */
  prdNoneBody: string;
  /** Not set up */
  prdNotConfigured: string;
  /** Performance */
  prdPerformance: string;
  /** {0} made */
  prdProduced: Fill1;
  /** Quality */
  prdQuality: string;
  /** {0} rejected */
  prdRejected: Fill1;
  /** Production */
  prdTitle: string;
  /** Account */
  prfAccount: string;
  /** Delete my account */
  prfDelete: string;
  /** Could not delete your account. Try again. */
  prfDeleteFailed: string;
  /** This deletes your automations, recipes, scenes, fleet, water and energy data, alerts and integrations for good. Your sign-in and your devices are not affected. This cannot be undone. */
  prfDeleteMsg: string;
  /** Delete your account? */
  prfDeleteTitle: string;
  /** Your account data has been deleted. */
  prfDeleted: string;
  /** Export my data */
  prfExport: string;
  /** Could not export your data. Try again. */
  prfExportFailed: string;
  /** Your KESTRIN data export */
  prfExportText: string;
  /** Privacy and data */
  prfPrivacyData: string;
  /** Type DELETE to confirm */
  prfTypeDelete: string;
  /** Type DELETE exactly to confirm. */
  prfTypeExactly: string;
  /** Unknown language */
  prfUnknownLang: string;
  /** Privacy policy */
  privacyPolicy: string;
  /** Access */
  prmAccess: string;
  /** Add widgets */
  prmAddWidgets: string;
  /** Add new widgets and zones */
  prmAddWidgetsDesc: string;
  /** View alarms */
  prmAlarmsDesc: string;
  /** Alert center */
  prmAlertCenter: string;
  /** Threshold-watch builder and one alert feed */
  prmAlertCenterDesc: string;
  /** Analytics */
  prmAnalytics: string;
  /** Ask questions about telemetry history */
  prmAnalyticsDesc: string;
  /** Asset hierarchy */
  prmAssetsDesc: string;
  /** Rules across devices and one-tap scenes */
  prmAutomationDesc: string;
  /** Navrel chat */
  prmChat: string;
  /** AI assistant in the dashboard (ask and control devices) */
  prmChatDesc: string;
  /** Fleet comparison */
  prmCompare: string;
  /** Compare and rank devices; spot the odd ones out */
  prmCompareDesc: string;
  /** Configure */
  prmConfigure: string;
  /** Edit the device’s configuration and settings sections */
  prmConfigureDesc: string;
  /** Control */
  prmControl: string;
  /** Operate the device (switch outputs, run actions) */
  prmControlDesc: string;
  /** Dashboard AI */
  prmDashAi: string;
  /** Make dashboards from a prompt */
  prmDashAiDesc: string;
  /** View dashboards */
  prmDashboardsDesc: string;
  /** Delete widgets */
  prmDeleteWidgets: string;
  /** Remove widgets and zones */
  prmDeleteWidgetsDesc: string;
  /** View and control devices */
  prmDevicesDesc: string;
  /** Edit dashboard */
  prmEditDash: string;
  /** Enter the own-design edit mode at all */
  prmEditDashDesc: string;
  /** Live energy-meter readings (V/A/W/kWh) */
  prmEnergyDesc: string;
  /** Environment */
  prmEnvironment: string;
  /** Air quality, comfort, temperature, humidity, CO2, PM2.5 */
  prmEnvironmentDesc: string;
  /** Export telemetry */
  prmExportDesc: string;
  /** Fleet */
  prmFleet: string;
  /** GPS fleet tracking and geofences */
  prmFleetDesc: string;
  /** Forecasting */
  prmForecast: string;
  /** Predict future values and when limits will be crossed */
  prmForecastDesc: string;
  /** Free */
  prmFree: string;
  /** Geofences */
  prmGeofences: string;
  /** Device health */
  prmHealth: string;
  /** Fleet status, connectivity and firmware overview */
  prmHealthDesc: string;
  /** Insights */
  prmInsights: string;
  /** AI health, predictive, energy, fleet and sensor analysis */
  prmInsightsDesc: string;
  /** IR codes */
  prmIrCodes: string;
  /** LED strip */
  prmLedStrip: string;
  /** Manager */
  prmManager: string;
  /** All operations, dashboard design, device setup and standard AI. */
  prmManagerDesc: string;
  /** No AI */
  prmNoAi: string;
  /** OBD diagnostics */
  prmObd: string;
  /** Decode vehicle trouble codes (DTC) */
  prmObdDesc: string;
  /** Control-room triage: alarms, device status, machine OEE */
  prmOperationsDesc: string;
  /** Operator */
  prmOperator: string;
  /** Run the plant: control devices, operations pages, arrange dashboards, Navrel chat. */
  prmOperatorDesc: string;
  /** Pro / full */
  prmProFull: string;
  /** Everything: all pages, full design and setup, every AI feature. */
  prmProFullDesc: string;
  /** OEE, counts and downtime */
  prmProductionDesc: string;
  /** Program */
  prmProgram: string;
  /** Flash firmware to a wired ESP32 over USB */
  prmProgramDesc: string;
  /** Rearrange */
  prmRearrange: string;
  /** Move or resize existing widgets */
  prmRearrangeDesc: string;
  /** Rename the dashboard and its zones */
  prmRenameDesc: string;
  /** Rename and icon */
  prmRenameIcon: string;
  /** Personalise the device name and icon */
  prmRenameIconDesc: string;
  /** Reports and export */
  prmReports: string;
  /** AI-analysed reports and CSV or Markdown exports */
  prmReportsDesc: string;
  /** RF codes */
  prmRfCodes: string;
  /** Rule AI */
  prmRuleAi: string;
  /** Write automation rules from text and explain rules */
  prmRuleAiDesc: string;
  /** Scheduled actions */
  prmSchedulerDesc: string;
  /** Smart search */
  prmSearch: string;
  /** Find devices in plain words */
  prmSearchDesc: string;
  /** Alarm triage */
  prmTriage: string;
  /** AI-prioritised alarm list without duplicates */
  prmTriageDesc: string;
  /** Viewer */
  prmViewer: string;
  /** Read-only dashboards. No editing, no AI. */
  prmViewerDesc: string;
  /** Water */
  prmWater: string;
  /** Tank levels, flow, pumps, use and billing */
  prmWaterDesc: string;
  /** Web pages (device UI) */
  prmWebPages: string;
  /** Profile */
  profile: string;
  /** Profile successfully updated */
  profileSuccessNotification: string;
  /** The device is set up */
  provisionedSuccessfully: string;
  /** You agreed to version {0}. */
  prvAgreed: Fill1;
  /** You agreed to version {0} on {1}. */
  prvAgreedOn: Fill2;
  /** AI features */
  prvAi: string;
  /** What you ask the AI assistant, and the device data it needs to answer, is sent to Google Gemini. */
  prvAiBody: string;
  /** AI features are off */
  prvAiOff: string;
  /** AI features are on */
  prvAiOn: string;
  /** answered {0} */
  prvAnswered: Fill1;
  /** Details */
  prvDetails: string;
  /** Details (optional) */
  prvDetailsOpt: string;
  /** due {0} */
  prvDue: Fill1;
  /** Email or phone */
  prvEmailPhone: string;
  /** Full name */
  prvFullName: string;
  /** What is wrong, and what it should say */
  prvHintCorrection: string;
  /** What you want erased */
  prvHintErasure: string;
  /** What went wrong */
  prvHintGrievance: string;
  /** A copy of my data */
  prvKindAccess: string;
  /** A correction */
  prvKindCorrection: string;
  /** Erasing my data */
  prvKindErasure: string;
  /** A complaint (grievance) */
  prvKindGrievance: string;
  /** A nominee */
  prvKindNomination: string;
  /** Something else */
  prvKindOther: string;
  /** Withdrawing my consent */
  prvKindWithdrawal: string;
  /** Make a request */
  prvMakeRequest: string;
  /** Tell us a little more (at least 10 characters). */
  prvMoreText: string;
  /** Nominee */
  prvNominee: string;
  /** Somebody who may use these rights for you if you cannot. */
  prvNomineeBody: string;
  /** Give the nominee’s name and an email address or phone number. */
  prvNomineeNeeds: string;
  /** Nominee removed */
  prvNomineeRemoved: string;
  /** Nominee saved */
  prvNomineeSaved: string;
  /** Privacy notice */
  prvNotice: string;
  /** Questions: {0} */
  prvQuestions: Fill1;
  /** Request {0} received. */
  prvReceived: Fill1;
  /** Request {0} received. We will answer by {1}. */
  prvReceivedBy: Fill2;
  /** Relationship (optional) */
  prvRelationship: string;
  /** Ask for a copy of your data, a correction, erasure or anything else about your personal data, or make a complaint. We answer within {0} days, and you get a reference and an email. If you are not satisfied, you may complain to the Data Protection Board of India. */
  prvRequestBody: Fill1;
  /** Save nominee */
  prvSaveNominee: string;
  /** Send request */
  prvSend: string;
  /** Sending… */
  prvSending: string;
  /** Open */
  prvStatusOpen: string;
  /** Rejected */
  prvStatusRejected: string;
  /** Your data, your consent and your requests */
  prvSubtitle: string;
  /** Privacy */
  prvTitle: string;
  /** Update nominee */
  prvUpdateNominee: string;
  /** Version {0} */
  prvVersion: Fill1;
  /** What is it about? */
  prvWhatAbout: string;
  /** Say what should change, or what the complaint is about. */
  prwDetails: string;
  /** Choose what the request is about. */
  prwKind: string;
  /** Give an email address or a phone number for the nominee. */
  prwNomContact: string;
  /** Give the nominee’s full name. */
  prwNomName: string;
  /** Keep the relationship short. */
  prwNomRelationship: string;
  /** You already have requests of this kind open. We will answer those first. */
  prwOpen: string;
  /** Add a tag… */
  ptAddToTrend: string;
  /** {0, plural, one {{0} alarm} other {{0} alarms}}, {1} to acknowledge */
  ptAlarmSummary: Count2;
  /** Alarms */
  ptAlarms: string;
  /** All areas */
  ptAllAreas: string;
  /** Area */
  ptArea: string;
  /** cannot read */
  ptBadValue: string;
  /** The plant could not be read: {0} */
  ptCantRead: Fill1;
  /** connecting */
  ptConnConnecting: string;
  /** switched off */
  ptConnDisabled: string;
  /** not answering */
  ptConnError: string;
  /** not running */
  ptConnOff: string;
  /** reading */
  ptConnOk: string;
  /** Connections */
  ptConnections: string;
  /** Here as CSV; the PDF of a finished shift is in the list below. */
  ptCsvHere: string;
  /** Day */
  ptDay: string;
  /** Downloading… {0}% */
  ptDownloading: Fill1;
  /** acknowledged */
  ptEventAcked: string;
  /** back to normal */
  ptEventCleared: string;
  /** back in service */
  ptEventInService: string;
  /** out of service */
  ptEventOutOfService: string;
  /** raised */
  ptEventRaised: string;
  /** shelved */
  ptEventShelved: string;
  /** unshelved */
  ptEventUnshelved: string;
  /** The last day's alarm events */
  ptHistory: string;
  /** History */
  ptHistorySize: string;
  /** The last 24 hours */
  ptHistoryTitle: string;
  /** In alarm: */
  ptInAlarm: string;
  /** High */
  ptKindHi: string;
  /** Very high */
  ptKindHiHi: string;
  /** Low */
  ptKindLo: string;
  /** Very low */
  ptKindLoLo: string;
  /** Off */
  ptKindOff: string;
  /** On */
  ptKindOn: string;
  /** Last */
  ptLast: string;
  /** Live: every 10 seconds */
  ptLive: string;
  /** Made after each shift */
  ptMadeReports: string;
  /** {0} more: search to see them. */
  ptMore: Fill1;
  /** No alarms. Everything is normal. */
  ptNoAlarms: string;
  /** Other */
  ptNoArea: string;
  /** Nothing happened. */
  ptNoEvents: string;
  /** No tag matches. */
  ptNoMatch: string;
  /** No tag is recorded yet. */
  ptNoRecorded: string;
  /** None yet: the first comes when this shift ends. */
  ptNoReports: string;
  /** No tags yet: they are added at the panel. */
  ptNoTagsHere: string;
  /** This panel has no plant: the KESTRIN Industrial plugin is not installed on it. */
  ptNotInstalled: string;
  /** Off */
  ptOff: string;
  /** The panel is offline. The plant shows when it is back. */
  ptOffline: string;
  /** On */
  ptOn: string;
  /** Open */
  ptOpen: string;
  /** over {0} */
  ptOver: Fill1;
  /** PDFs open here once the panel runs 0.1.6 or later; CSVs open now. */
  ptPdfNeedsUpdate: string;
  /** Add up to 4 tags to see how they moved. */
  ptPickTrend: string;
  /** Urgent */
  ptPriorityP1: string;
  /** High */
  ptPriorityP2: string;
  /** Medium */
  ptPriorityP3: string;
  /** Low */
  ptPriorityP4: string;
  /** Read only, from the panel: alarms are acknowledged and values set at the panel. */
  ptReadOnly: string;
  /** Remove {0} */
  ptRemoveFromTrend: Fill1;
  /** Each recorded tag's lowest, average, highest and last value, the alarms raised and what operators did. */
  ptReportHint: string;
  /** Reports */
  ptReports: string;
  /** Search tags */
  ptSearch: string;
  /** Shift */
  ptShift: string;
  /** {0} (from {1}) */
  ptShiftFrom: Fill2;
  /** Shift report */
  ptShiftReport: string;
  /** 1 hour */
  ptSpan1h: string;
  /** 24 hours */
  ptSpan24h: string;
  /** 30 days */
  ptSpan30d: string;
  /** 7 days */
  ptSpan7d: string;
  /** 8 hours */
  ptSpan8h: string;
  /** active, acknowledged */
  ptStateAckedActive: string;
  /** normal */
  ptStateNormal: string;
  /** out of service */
  ptStateOutOfService: string;
  /** shelved */
  ptStateShelved: string;
  /** active, not acknowledged */
  ptStateUnackedActive: string;
  /** back to normal, not acknowledged */
  ptStateUnackedRtn: string;
  /** Tag */
  ptTag: string;
  /** {0, plural, one {{0} tag} other {{0} tags}} */
  ptTagCount: Count1;
  /** Tags */
  ptTags: string;
  /** Plant */
  ptTitle: string;
  /** To acknowledge */
  ptToAck: string;
  /** Too much for one message through Rivered: choose a shorter span or fewer tags. */
  ptTooBig: string;
  /** Trend */
  ptTrend: string;
  /** {0} to acknowledge */
  ptUnackedCount: Fill1;
  /** under {0} */
  ptUnder: Fill1;
  /** This plant has {0} tags, more than an older panel can send through Rivered. Update the panel to 0.1.6 or later to see it here. */
  ptUpdatePanel: Fill1;
  /** Value */
  ptValue: string;
  /** Push notifications are not configured. Please contact your system administrator. */
  pushNotificationsAreNotConfiguredpleaseContactYourSystemAdministrator: string;
  /** Allow */
  pvAllow: string;
  /** If the phone asks, allow the Wi-Fi connection. */
  pvAllowPrompt: string;
  /** If the phone asks, allow the Wi-Fi connection. */
  pvApprove: string;
  /** That QR code could not be read. Try again. */
  pvBadQr: string;
  /** Looking for Bluetooth devices nearby… */
  pvBleLooking: string;
  /** No Bluetooth devices found nearby. Make sure the device is on and ready to pair. */
  pvBleNone: string;
  /** Bluetooth permission is blocked. Allow it in the app’s settings. */
  pvBtBlocked: string;
  /** Turn on Location in the phone’s settings, then tap Refresh. Android needs it to find Bluetooth devices. */
  pvBtLocationOff: string;
  /** Bluetooth permission is needed to find devices nearby. */
  pvBtNeeded: string;
  /** Bluetooth is off. Turn it on, then try again. */
  pvBtOff: string;
  /** Nearby devices, Location */
  pvBtRights: string;
  /** Or set it up by hand */
  pvByHand: string;
  /** Not in your company yet: {0}. Scan the QR code on the label to add it. */
  pvClaimLost: Fill1;
  /** Is it new to your company? Scan the QR code on its label to add it. */
  pvClaimNext: string;
  /** Type the 6-character code on the device’s label or screen (the part after "KESTRIN-"). */
  pvCodeHelp: string;
  /** Connect */
  pvConnect: string;
  /** Connecting to "{0}"… */
  pvConnecting: Fill1;
  /** Enter the device code */
  pvEnterCode: string;
  /** Devices found: {0} */
  pvFound: Fill1;
  /** Turn on Location (GPS) in the phone’s settings, then tap Refresh. Android needs it to list Wi-Fi devices nearby. */
  pvGpsOff: string;
  /** Looking for KESTRIN hotspots nearby… */
  pvHotspotsLooking: string;
  /** No KESTRIN hotspots found. Make sure the device’s hotspot is on (hold BOOT), then tap Refresh. */
  pvHotspotsNone: string;
  /** An iPhone cannot list Wi-Fi devices nearby. Enter the device code to connect. */
  pvIos: string;
  /** Location permission is blocked. In the app’s settings, allow Location (precise), then tap Refresh. */
  pvLocBlocked: string;
  /** Location permission is needed to list Wi-Fi devices nearby. */
  pvNeedLocation: string;
  /** Scan the QR code for Wi-Fi setup. */
  pvNeedSoftAp: string;
  /** The device cannot find this network any more. Move it closer to the router, or choose another network. */
  pvNetworkGone: string;
  /** Could not connect to "{0}". Make sure the device’s hotspot is on (hold BOOT), then try again. */
  pvNoConnect: Fill1;
  /** That QR code does not say how to set the device up. */
  pvNoMethod: string;
  /** Bluetooth and Wi-Fi cannot be used from here. Set the device up with the app on a phone. */
  pvNoRadio: string;
  /** This phone could not look for Wi-Fi devices. Try again in a moment. */
  pvNoWifiScan: string;
  /** No devices nearby */
  pvNoneNearby: string;
  /** "{0}" would take your Wi-Fi password unencrypted, so it was not sent. The device needs newer firmware. */
  pvNotEncrypted: Fill1;
  /** The device did not confirm that it joined this network. Keep the phone close to it and try again. */
  pvNotJoined: string;
  /** {0} is on "{1}" now. */
  pvOnWifi: Fill2;
  /** Open settings */
  pvOpenSettings: string;
  /** It goes to the device encrypted and is not kept on this phone. */
  pvPasswordHelp: string;
  /** This can take a minute. Keep the phone close to the device. */
  pvPatience: string;
  /** Enter the PIN for "{0}". */
  pvPin: Fill1;
  /** You find it on the device’s label or screen. */
  pvPinHelp: string;
  /** Set location accuracy to "Precise" for KESTRIN in settings, then tap Refresh. */
  pvPrecise: string;
  /** QR code */
  pvQr: string;
  /** Switch the device on and keep it close. The code is on its label or screen. */
  pvQrHelp: string;
  /** Reload */
  pvReload: string;
  /** The search did not work. Try again. */
  pvScanFailed: string;
  /** Scan QR code */
  pvScanQr: string;
  /** Looking for devices nearby… */
  pvScanning: string;
  /** That code is a device’s label. Sign in first, then scan it under Devices. */
  pvSignInFirst: string;
  /** Tap a device to connect to it. */
  pvTapConnect: string;
  /** Return to the app and tap {0} */
  pvTapReady: Fill1;
  /** Tap to set up */
  pvTapToSetUp: string;
  /** Add device */
  pvTitle: string;
  /** This way of setting up is not supported: {0} */
  pvUnsupported: Fill1;
  /** Its web page (192.168.4.1) */
  pvWeb: string;
  /** Join the device’s hotspot first. */
  pvWebHelp: string;
  /** Wi-Fi is off. Turn it on, then try again. */
  pvWifiOff: string;
  /** Wi-Fi settings */
  pvWifiSettings: string;
  /** Wi-Fi hotspot */
  pvWifiTab: string;
  /** The network did not accept this password. */
  pvWrongPassword: string;
  /** The device did not accept that PIN. */
  pvWrongPin: string;
  /** Enter your current password. */
  pwCurrentRequired: string;
  /** {0, plural, one {Use at least one number (0–9).} other {Use at least {0} numbers (0–9).}} */
  pwDigit: Count1;
  /** KESTRIN Cloud did not accept the change. Try again in a moment. */
  pwFailed: string;
  /** {0, plural, one {Use at least one small letter (a–z).} other {Use at least {0} small letters (a–z).}} */
  pwLower: Count1;
  /** No answer. Your password may have changed: if the old one fails, use the new one. */
  pwMaybeChanged: string;
  /** The two new passwords are not the same. */
  pwMismatch: string;
  /** KESTRIN Cloud could not be reached. Check your connection and try again. */
  pwNetwork: string;
  /** One number (0–9) */
  pwRuleDigit: string;
  /** At least {0} characters */
  pwRuleLength: Fill1;
  /** One lowercase letter (a–z) */
  pwRuleLower: string;
  /** One symbol (such as ! or #) */
  pwRuleSymbol: string;
  /** One capital letter (A–Z) */
  pwRuleUpper: string;
  /** Your new password needs */
  pwRulesTitle: string;
  /** Choose a password that differs from the current one. */
  pwSame: string;
  /** Leave out spaces. */
  pwSpaces: string;
  /** {0, plural, one {Use at least one symbol, such as ! or @.} other {Use at least {0} symbols, such as ! or @.}} */
  pwSymbol: Count1;
  /** Use no more than {0} characters. */
  pwTooLong: Fill1;
  /** Use at least {0} characters. */
  pwTooShort: Fill1;
  /** {0, plural, one {Use at least one capital letter (A–Z).} other {Use at least {0} capital letters (A–Z).}} */
  pwUpper: Count1;
  /** You have used this password before. Choose another. */
  pwUsedBefore: string;
  /** The current password is not right. */
  pwWrongCurrent: string;
  /** You can keep up to 40 favourites. Untick one to choose another. */
  qcAtMost: string;
  /** Choose devices */
  qcChoose: string;
  /** No quick controls yet */
  qcNone: string;
  /** Pick the devices you switch most. They also appear on the home-screen widget. */
  qcNoneBody: string;
  /** Devices for quick controls */
  qcPickTitle: string;
  /** Save ({0}) */
  qcSave: Fill1;
  /** Quick controls */
  qcTitle: string;
  /** Queue */
  queue: string;
  /** Queue stats */
  queueStats: string;
  /** The devices could not be loaded. */
  ralDevicesFailed: string;
  /** For something the devices cannot see. Everyone who watches this device’s alarms is told. */
  ralHint: string;
  /** The alarm was not raised. */
  ralNotRaised: string;
  /** Note (optional) */
  ralNote: string;
  /** Raise alarm */
  ralRaise: string;
  /** Raising… */
  ralRaising: string;
  /** Raise an alarm */
  ralTitle: string;
  /** What is wrong */
  ralWhat: string;
  /** Oil leak under press 3 */
  ralWhatHint: string;
  /** Stop */
  rcpAbort: string;
  /** “{0}” will stop running. This cannot be undone. */
  rcpAbortMsg: Fill1;
  /** Stop the batch? */
  rcpAbortTitle: string;
  /** stopped */
  rcpAborted: string;
  /** “{0}” is running already. Two batches would switch the same devices. */
  rcpAgainMsg: Fill1;
  /** Start another batch? */
  rcpAgainTitle: string;
  /** Batch */
  rcpBatch: string;
  /** finished */
  rcpCompleted: string;
  /** then carry on */
  rcpContinue: string;
  /** Could not start it */
  rcpCouldNotStart: string;
  /** {0, plural, one {{0} recipe} other {{0} recipes}} */
  rcpCount: Count1;
  /** failed */
  rcpFailed: string;
  /** on hold */
  rcpHeld: string;
  /** Hold */
  rcpHold: string;
  /** Recipe library */
  rcpLibrary: string;
  /** This recipe has no steps to show. */
  rcpNoSteps: string;
  /** No recipes yet */
  rcpNone: string;
  /** A recipe runs its steps one after another on your devices. */
  rcpNoneBody: string;
  /** Recipe */
  rcpRecipe: string;
  /** Resume */
  rcpResume: string;
  /** running */
  rcpRunning: string;
  /** {0} running */
  rcpRunningN: Fill1;
  /** Running now */
  rcpRunningNow: string;
  /** Started “{0}” */
  rcpStarted: Fill1;
  /** Starting… */
  rcpStarting: string;
  /** Step */
  rcpStep: string;
  /** Step {0} */
  rcpStepN: Fill1;
  /** {0, plural, one {{0} step} other {{0} steps}} */
  rcpSteps: Count1;
  /** {0, plural, one {{0} step · tap to preview} other {{0} steps · tap to preview}} */
  rcpStepsPreview: Count1;
  /** Recipes */
  rcpTitle: string;
  /** Could not reach the recipe service */
  rcpUnreachable: string;
  /** then wait for a condition */
  rcpWaitCondition: string;
  /** then wait {0} */
  rcpWaitFor: Fill1;
  /** then wait until {0} */
  rcpWaitUntil: Fill1;
  /** Ready */
  ready: string;
  /** Refresh */
  refresh: string;
  /** All devices */
  repAllDevices: string;
  /** Download CSV */
  repCsv: string;
  /** Could not download the CSV */
  repCsvFailed: string;
  /** From */
  repFrom: string;
  /** Could not load the report */
  repLoadFailed: string;
  /** No recorded days in this range yet. */
  repNoDays: string;
  /** Run report */
  repRun: string;
  /** saved history · any range */
  repSub: string;
  /** {0} report {1} to {2} */
  repSubject: Fill3;
  /** Reports */
  repTitle: string;
  /** To */
  repTo: string;
  /** Repeat password */
  repeatPassword: string;
  /** Request password reset */
  requestPasswordReset: string;
  /** This could not be found. It may have been removed. */
  requestedEntityDoesNotExists: string;
  /** Resend */
  resend: string;
  /** Resend code */
  resendCode: string;
  /** Resend code in {0, plural, one {{0} second} other {{0} seconds}} */
  resendCodeWait: Count1;
  /** Reset */
  reset: string;
  /** Retry */
  retry: string;
  /** Return to dashboard */
  returnToDashboard: string;
  /** Return to the app and tap Ready */
  returnToTheAppAndTapReadyButton: string;
  /** The alarm went off */
  rhAlarm: string;
  /** The home was armed */
  rhArmed: string;
  /** Run by hand */
  rhByHand: string;
  /** {0} came home */
  rhCameHome: Fill1;
  /** Its condition came true */
  rhCameTrue: string;
  /** Its condition came true after {0} */
  rhCameTrueAfter: Fill1;
  /** Stopped by {0} */
  rhCancelledBy: Fill1;
  /** Security */
  rhCheckMode: string;
  /** Reading */
  rhCheckReading: string;
  /** Time */
  rhCheckTime: string;
  /** Who is home */
  rhCheckWho: string;
  /** The home was disarmed */
  rhDisarmed: string;
  /** The alarm started counting down */
  rhEntry: string;
  /** {0} was the first home */
  rhFirstHome: Fill1;
  /** Gave up waiting after {0} and carried on */
  rhGaveUpOn: Fill1;
  /** Gave up waiting after {0} and stopped */
  rhGaveUpStop: Fill1;
  /** (removed) */
  rhGone: string;
  /** Its conditions held */
  rhHeld: string;
  /** {0} was the last to leave */
  rhLastOut: Fill1;
  /** {0} left home */
  rhLeftHome: Fill1;
  /** {0, plural, one {{0} step} other {{0} steps}} left out here */
  rhLeftOut: Count1;
  /** Runs could not be loaded */
  rhLoadFailed: string;
  /** home not found */
  rhNoHome: string;
  /** no reading */
  rhNoReading: string;
  /** no security system */
  rhNoSecurity: string;
  /** No steps were recorded. */
  rhNoSteps: string;
  /** nobody home */
  rhNobodyHome: string;
  /** No runs recorded yet. */
  rhNone: string;
  /** Each time it runs, the run shows here with every step it took. */
  rhNoneBody: string;
  /** Its conditions did not hold, so nothing ran */
  rhNotHeld: string;
  /** On schedule */
  rhOnSchedule: string;
  /** {0} at home */
  rhPeopleHome: Fill1;
  /** Your phone came into the area */
  rhPhoneIn: string;
  /** Your phone left the area */
  rhPhoneOut: string;
  /** {0} was {1} */
  rhReading: Fill2;
  /** Carries on at {0} */
  rhResumes: Fill1;
  /** Round {0} of {1} */
  rhRound: Fill2;
  /** Runs */
  rhRuns: string;
  /** Runs of {0} */
  rhRunsOf: Fill1;
  /** {0}: {1} */
  rhSaw: Fill2;
  /** Started: {0} */
  rhSetOff: Fill1;
  /** Cancelled */
  rhStatusCancelled: string;
  /** Failed */
  rhStatusFailed: string;
  /** Done */
  rhStatusOk: string;
  /** Partly done */
  rhStatusPartial: string;
  /** Running */
  rhStatusRunning: string;
  /** Skipped */
  rhStatusSkipped: string;
  /** Stopped */
  rhStatusStopped: string;
  /** Waiting */
  rhStatusWaiting: string;
  /** Its steps could not be loaded */
  rhStepsFailed: string;
  /** Did not start: the run before it was still going */
  rhStillGoing: string;
  /** Stop this run */
  rhStop: string;
  /** The steps still to come will not run. The automation itself stays on. */
  rhStopBody: string;
  /** That run could not be stopped */
  rhStopFailed: string;
  /** Stop this run? */
  rhStopTitle: string;
  /** Run stopped */
  rhStopped: string;
  /** Stopped here */
  rhStoppedHere: string;
  /** Stopped: {0} */
  rhStoppedWhy: Fill1;
  /** Cancelled: it waited longer than 7 days */
  rhTooLong: string;
  /** Stopped: too many steps in one run */
  rhTooMany: string;
  /** Took {0} */
  rhTook: Fill1;
  /** Cancelled: the automation was turned off */
  rhTurnedOff: string;
  /** Waited {0} */
  rhWaited: Fill1;
  /** Waiting {0} */
  rhWaitingFor: Fill1;
  /** Waiting up to {0} for its condition */
  rhWaitingUpTo: Fill1;
  /** Weather: {0} was {1} */
  rhWeather: Fill2;
  /** Its condition did not hold, so it went the "otherwise" way */
  rhWentElse: string;
  /** Its condition held, so it went the first way */
  rhWentThen: string;
  /** Something went wrong */
  rhWentWrong: string;
  /** The device’s web page could not be opened. */
  rmNotOpened: string;
  /** Open its web page */
  rmOpen: string;
  /** Its own page, from anywhere; sign in there as on site */
  rmOpenBody: string;
  /** Route not defined: {0} */
  routeNotDefined: Fill1;
  /** This account has no password yet, so the email to set one is on its way to {0} again. Check your inbox and spam folder. */
  rpActivation: Fill1;
  /** Enter your email address, and we will send you a link to set a new password. */
  rpBody: string;
  /** The email cannot be sent right now. Try again later. */
  rpCannotSend: string;
  /** There is no account with this email address. */
  rpNoAccount: string;
  /** This account is not active. Ask your administrator. */
  rpNotActive: string;
  /** The email was not sent. Try again. */
  rpNotSent: string;
  /** Send link */
  rpSend: string;
  /** Check your email */
  rpSentTitle: string;
  /** A link to set a new password is on its way to {0}. Check your inbox and spam folder. */
  rpSentTo: Fill1;
  /** Reset your password */
  rpTitle: string;
  /** Too many tries. Wait a few minutes, then try again. */
  rpTooMany: string;
  /** If this address has an account, a link to set a new password is on its way. Check your inbox and spam folder. */
  rpUnchecked: string;
  /** RPC */
  rpc: string;
  /** The learned command is removed from this slot. */
  rrDeleteBody: string;
  /** Delete {0} {1}? */
  rrDeleteTitle: Fill2;
  /** Tap a saved button to send it. Tap an empty slot to learn a new command, then press the button on your remote, pointed at the device. */
  rrHint: string;
  /** Infrared */
  rrInfrared: string;
  /** Learn {0} */
  rrLearn: Fill1;
  /** Learning did not start. Is the device online? */
  rrLearnFailed: string;
  /** Learned {0} {1} */
  rrLearned: Fill2;
  /** No signal was picked up. Try again. */
  rrNoSignal: string;
  /** Point the remote… */
  rrPoint: string;
  /** Learn it again */
  rrRelearn: string;
  /** Send {0} {1} */
  rrSend: Fill2;
  /** It was not sent. Is the device online? */
  rrSendFailed: string;
  /** Sent {0} {1} */
  rrSent: Fill2;
  /** Remote */
  rrTitle: string;
  /** {0}: remote */
  rrTitleFor: Fill1;
  /** The device cannot be reached */
  rrUnreachable: string;
  /** The device must be online to manage its IR and RF commands. */
  rrUnreachableBody: string;
  /** Appearance */
  rstAppearance: string;
  /** Choose how KESTRIN looks */
  rstAppearanceSub: string;
  /** Control panel as Home */
  rstControlHome: string;
  /** Device profile */
  rstDeviceProfile: string;
  /** Download (txt) */
  rstDownloadTxt: string;
  /** Error: {0} */
  rstError: Fill1;
  /** Machine 5 */
  rstExampleName: string;
  /** Sign in at {0}? */
  rstHostAsk: Fill1;
  /** The code or link leads to this server. Go on only if you trust where it came from. */
  rstHostAskBody: string;
  /** You will be signed out of your own account first. */
  rstHostAskLeave: string;
  /** Back to the KESTRIN server */
  rstHostDefault: string;
  /** Getting data from your host {0} */
  rstHostFetch: Fill1;
  /** Signing you in to the host {0} */
  rstHostLogin: Fill1;
  /** Moving you to the new host {0} */
  rstHostSwitch: Fill1;
  /** KESTRIN logo */
  rstLogo: string;
  /** Ask, or give a command, in plain words */
  rstOpsAsk: string;
  /** e.g. start the reactor start-up recipe */
  rstOpsHint: string;
  /** Ops assistant */
  rstOpsTitle: string;
  /** Plan and usage */
  rstPlanUsage: string;
  /** Add device */
  rstProvision: string;
  /** Reload */
  rstReload: string;
  /** Search assets */
  rstSearchAssets: string;
  /** Search customers */
  rstSearchCustomers: string;
  /** Choose a method */
  rstSelectMethod: string;
  /** Set up a method */
  rstSetUpMethod: string;
  /** Smart */
  rstSmart: string;
  /** AI tools for your devices and data */
  rstSmartSub: string;
  /** Telemetry */
  rstTelemetry: string;
  /** Users and access */
  rstUsersAccess: string;
  /** Rule chain */
  ruleChain: string;
  /** Rule node */
  ruleNode: string;
  /** Actions ({0}) */
  scActionsN: Fill1;
  /** Add */
  scAdd: string;
  /** Add action */
  scAddAction: string;
  /** Add one or more device actions to run with this scene. */
  scAddHint: string;
  /** Back */
  scBack: string;
  /** Couldn't reach the scenes service */
  scCantReach: string;
  /** Choose a device */
  scChooseDevice: string;
  /** Amber */
  scColAmber: string;
  /** Blue */
  scColBlue: string;
  /** Green */
  scColGreen: string;
  /** Indigo */
  scColIndigo: string;
  /** Red */
  scColRed: string;
  /** Teal */
  scColTeal: string;
  /** Colour */
  scColour: string;
  /** Configure action */
  scConfigure: string;
  /** Couldn't delete the scene */
  scDeleteFailed: string;
  /** Do what */
  scDoWhat: string;
  /** Edit scene */
  scEdit: string;
  /** For */
  scFor: string;
  /** This scene no longer exists */
  scGone: string;
  /** Away */
  scIcAway: string;
  /** Bedtime */
  scIcBed: string;
  /** Home */
  scIcHome: string;
  /** Movie */
  scIcMovie: string;
  /** Party */
  scIcParty: string;
  /** Power */
  scIcPower: string;
  /** Morning */
  scIcSun: string;
  /** Work */
  scIcWork: string;
  /** Icon */
  scIcon: string;
  /** Analog */
  scKindAnalog: string;
  /** Flag */
  scKindFlag: string;
  /** Output */
  scKindOutput: string;
  /** Siren */
  scKindSiren: string;
  /** Level */
  scLevel: string;
  /** Scene name */
  scName: string;
  /** Give the scene a name */
  scNeedName: string;
  /** New scene */
  scNew: string;
  /** No devices */
  scNoDevices: string;
  /** “{0}”: {1} didn't respond */
  scNoResponse: Fill2;
  /** Tap “New scene” to create one */
  scNoneHint: string;
  /** {0} only partly ran */
  scPartly: Fill1;
  /** “{0}” ran — {1} */
  scRan: Fill2;
  /** Remove this action */
  scRemoveAction: string;
  /** Save scene */
  scSave: string;
  /** Couldn't save the scene */
  scSaveFailed: string;
  /** {0} of {1} actions sent. Check the devices that are offline. */
  scSentSome: Fill2;
  /** Sound */
  scSound: string;
  /** State */
  scState: string;
  /** Stop */
  scStop: string;
  /** Several actions in one tap */
  scSubtitle: string;
  /** Scan a code */
  scanACode: string;
  /** Scan QR code */
  scanQrCode: string;
  /** The params must be valid JSON. */
  schBadJson: string;
  /** Expires in {0} */
  schExpires: Fill1;
  /** Failed: {0} */
  schFailed: Fill1;
  /** RPC method */
  schMethod: string;
  /** e.g. setGpio, reboot, setValue */
  schMethodHint: string;
  /** Params (JSON) */
  schParams: string;
  /** Keep it if the device is offline */
  schPersistent: string;
  /** Queued; it is delivered when the device connects. */
  schQueued: string;
  /** Reply: {0} */
  schReply: Fill1;
  /** Send command */
  schSend: string;
  /** Command sent. */
  schSent: string;
  /** Scheduler */
  schTitle: string;
  /** Two-way (wait for a reply) */
  schTwoWay: string;
  /** Search */
  search: string;
  /** Search results */
  searchResults: string;
  /** {0, plural, one {Search user} other {Search users}} */
  searchUsers: Count1;
  /** Arm anyway */
  secArmAnyway: string;
  /** Away since {0} */
  secAwaySince: Fill1;
  /** Left out until it closes */
  secBypassed: string;
  /** All clear */
  secClear: string;
  /** Closed */
  secClosed: string;
  /** Disarm */
  secDisarm: string;
  /** Disarm first: the alarm is sounding or counting down. */
  secDisarmFirst: string;
  /** Alarm: {0} */
  secEvAlarm: Fill1;
  /** Armed ({0}) by {1} */
  secEvArmed: Fill2;
  /** {0} started arming ({1}) */
  secEvArming: Fill2;
  /** Disarmed by {0} */
  secEvDisarmed: Fill1;
  /** {0} opened: entry delay */
  secEvEntry: Fill1;
  /** Panic from {0} */
  secEvPanic: Fill1;
  /** {0} closed and is watched again */
  secEvRejoined: Fill1;
  /** Setup changed by {0} */
  secEvSetup: Fill1;
  /** The sirens stopped */
  secEvSilenced: string;
  /** {0} too */
  secEvTrip: Fill1;
  /** That did not work */
  secFailed: string;
  /** Guest */
  secGuest: string;
  /** The owner has not let guests arm or disarm this home. */
  secGuestNoArm: string;
  /** Home since {0} */
  secHomeSince: Fill1;
  /** Water! */
  secLeak: string;
  /** Allow location for KESTRIN, so this phone can tell the home when you arrive and leave. */
  secLocationNeeded: string;
  /** Member */
  secMember: string;
  /** Away */
  secModeAway: string;
  /** Home */
  secModeHome: string;
  /** Night */
  secModeNight: string;
  /** Off */
  secModeOff: string;
  /** Movement */
  secMotion: string;
  /** Nothing yet. */
  secNoEvents: string;
  /** No homes to protect yet */
  secNoHomes: string;
  /** Make a home and set up its sensors and sirens in Rivered; then arm and disarm it here. */
  secNoHomesBody: string;
  /** The home's location is not set yet, so phones cannot tell who is home. */
  secNoPlace: string;
  /** No reading yet */
  secNoReading: string;
  /** Nobody shares their presence with this home yet. */
  secNobodyShares: string;
  /** This is not a monitored or certified alarm: it needs your devices, your internet connection and KESTRIN to be working. */
  secNotMonitored: string;
  /** No sensors are set up yet. */
  secNotSetUp: string;
  /** Open */
  secOpen: string;
  /** Close it, or arm anyway: whatever is open is left out until it closes. */
  secOpenBody: string;
  /** Not armed: {0} open */
  secOpenTitle: Fill1;
  /** Panic */
  secPanic: string;
  /** Sound the alarm now? The sirens sound and everybody in the home is told. */
  secPanicAsk: string;
  /** Sound the alarm */
  secPanicYes: string;
  /** Pressed */
  secPressed: string;
  /** Recent */
  secRecent: string;
  /** Sensors */
  secSensors: string;
  /** Set up in Rivered */
  secSetUpOnWeb: string;
  /** This phone tells the home when you arrive and leave. Only “home” or “away” is kept, never where you are. It works while the app's location notification is showing. */
  secShareHint: string;
  /** Share when I am home */
  secShareMine: string;
  /** It may be off or broken, and would not notice anything. Arm all the same? */
  secSilentBody: string;
  /** No word from {0} */
  secSilentTitle: Fill1;
  /** Sirens: {0} */
  secSirens: Fill1;
  /** Smoke! */
  secSmoke: string;
  /** Alarm: {0} */
  secStatusAlarm: Fill1;
  /** Alarm: {0}. The sirens have stopped; it still needs disarming. */
  secStatusAlarmQuiet: Fill1;
  /** Armed: {0} */
  secStatusArmed: Fill1;
  /** {0, plural, one {Arming Away: {0} second to leave} other {Arming Away: {0} seconds to leave}} */
  secStatusArming: Count1;
  /** {0, plural, one {{1} opened: disarm within {0} second} other {{1} opened: disarm within {0} seconds}} */
  secStatusEntry: Count2;
  /** Security is off */
  secStatusOff: string;
  /** No movement */
  secStill: string;
  /** KESTRIN (automatic) */
  secSystem: string;
  /** Security */
  secTitle: string;
  /** Tripped */
  secTripped: string;
  /** Waiting for their phone */
  secWaitingPhone: string;
  /** Who is home */
  secWhoIsHome: string;
  /** you */
  secYou: string;
  /** seconds */
  seconds: string;
  /** Security */
  security: string;
  /** Select country */
  selectCountry: string;
  /** Select region */
  selectRegion: string;
  /** Select user */
  selectUser: string;
  /** Select a way to verify */
  selectWayToVerify: string;
  /** Select Wi-Fi network */
  selectWifiNetwork: string;
  /** Send code */
  sendCode: string;
  /** Sending Wi-Fi credentials */
  sendingWifiCredentials: string;
  /** This phone is full and can't keep you signed in. Free up some space, or sign in again next time. */
  sessionNotKept: string;
  /** Set up a verification method */
  setUpAVerificationMethod: string;
  /** Set up a verification method to continue with your login */
  setUpAVerificationMethodToContinueWithYourLogin: string;
  /** Severity */
  severity: string;
  /** Sign in */
  signIn: string;
  /** Sign up */
  signUp: string;
  /** A security code has been sent to your phone at {0}. */
  smsAuthDescription: Fill1;
  /** SMS code */
  smsAuthPlaceholder: string;
  /** The next time you log in, you will be prompted to enter the security code that will be sent to the phone number */
  smsSetupSuccessDescription: string;
  /** Something went wrong */
  somethingWentWrong: string;
  /** Something went wrong ... the change was undone */
  somethingWentWrongRollback: string;
  /** Anti-theft (vibration) */
  spAntiTheft: string;
  /** Armed */
  spArmed: string;
  /** Saving power, asleep */
  spAsleep: string;
  /** Awake and online */
  spAwake: string;
  /** Sound it when it leaves a geofence */
  spBreach: string;
  /** {0} did not go through. Is the device online? */
  spCmdFailed: Fill1;
  /** for {0} */
  spFor: Fill1;
  /** High */
  spHigh: string;
  /** Low */
  spLow: string;
  /** Medium */
  spMedium: string;
  /** The device is offline or not answering. Settings apply when it reconnects. */
  spOffline: string;
  /** Smart power saving */
  spPowerSave: string;
  /** These run on the device right away: stopping the engine, SOS, clearing an accident. */
  spRemoteBody: string;
  /** Not saved. Is the device online? */
  spSaveFailed: string;
  /** Saved on the device */
  spSaved: string;
  /** Sensitivity */
  spSensitivity: string;
  /** Siren or buzzer */
  spSiren: string;
  /** Sound the buzzer on the device from here if something looks wrong. */
  spSirenBody: string;
  /** The device could not be reached to sound the siren. */
  spSirenFailed: string;
  /** Sleep after {0} parked */
  spSleepAfter: Fill1;
  /** It wakes when it moves, then comes online and reports. */
  spSleepBody: string;
  /** Sleep when parked for */
  spSleepLabel: string;
  /** Put mobile data and GPS to sleep when parked */
  spSleepParked: string;
  /** SMS to phone number */
  spSmsLabel: string;
  /** SMS to phone number {0} */
  spSmsSlot: Fill1;
  /** SMS on tamper */
  spSmsTamper: string;
  /** Sound the siren */
  spSound: string;
  /** Sound it when someone tampers with the vehicle */
  spTamper: string;
  /** Alert on vibration while parked */
  spVibration: string;
  /** Any vibration above the level below sends an alert straight away. */
  spVibrationBody: string;
  /** Wake when it moves */
  spWakeMotion: string;
  /** {0} is not set up on the server. */
  srvNotSetUp: Fill1;
  /** Back to my own site */
  stBack: string;
  /** Devices in this site */
  stDevices: string;
  /** Your site session ended. */
  stEnded: string;
  /** You are back in your own site. */
  stEndedBody: string;
  /** Working in {0} */
  stHere: Fill1;
  /** Leave */
  stLeave: string;
  /** Look in {0} */
  stLookIn: Fill1;
  /** It may belong to another site. */
  stMaybeElsewhere: string;
  /** Could not open that site */
  stOpenFailed: string;
  /** Site */
  stSite: string;
  /** Work in a site */
  stWorkIn: string;
  /** Each site has its own devices and dashboards. */
  stWorkInBody: string;
  /** What is kept on this phone can't be read. Log in to delete it and begin anew. */
  startStoreUnread: string;
  /** Start time */
  startTime: string;
  /** State / province */
  stateOrProvince: string;
  /** Status */
  status: string;
  /** All fields are required. */
  suAllRequired: string;
  /** KESTRIN looks at each new account before it opens. The email to set your password comes once yours is approved. */
  suApprovalNote: string;
  /** Back to sign in */
  suBack: string;
  /** A business */
  suBusiness: string;
  /** Company name */
  suCompany: string;
  /** Creating… */
  suCreating: string;
  /** Email */
  suEmail: string;
  /** Too many new accounts right now. Try again in a few minutes. */
  suErrBusy: string;
  /** New accounts are not open here. Contact KESTRIN to get one. */
  suErrClosed: string;
  /** Enter your company’s name. */
  suErrCompany: string;
  /** Enter your email address, like name@example.com. */
  suErrEmail: string;
  /** The account was not created. Try again. */
  suErrFailed: string;
  /** Enter your first name. */
  suErrFirstName: string;
  /** Enter your last name. */
  suErrLastName: string;
  /** Enter your mobile number, like +91 98765 43210. */
  suErrPhone: string;
  /** Agree to the terms of use and the privacy notice to go on. */
  suErrTerms: string;
  /** First name */
  suFirstName: string;
  /** Who it is for */
  suFor: string;
  /** Already have an account? */
  suHaveAccount: string;
  /** My home */
  suHome: string;
  /** Last name */
  suLastName: string;
  /** KESTRIN will look at your request. Once it is approved, the email to set your password goes to {0}. */
  suPendingBody: Fill1;
  /** Request sent */
  suPendingTitle: string;
  /** Mobile number */
  suPhone: string;
  /** With the country code, so KESTRIN can reach you. */
  suPhoneHint: string;
  /** +91 98765 43210 */
  suPhonePlaceholder: string;
  /** We sent a link to {0}. Use it to set your password, then sign in and add your first device by scanning its QR label. */
  suSentBody: Fill1;
  /** Check your email */
  suSentTitle: string;
  /** Sign in */
  suSignIn: string;
  /** Create account */
  suSubmit: string;
  /** For your home or business, free on the Basic plan. */
  suSubtitle: string;
  /** I agree to the <terms>terms of use</terms> and the <privacy>privacy notice</privacy>. */
  suTerms: Rich<"terms" | "privacy">;
  /** Create your account */
  suTitle: string;
  /** Close ticket */
  supClose: string;
  /** Closed */
  supClosed: string;
  /** Guides */
  supGuides: string;
  /** Step-by-step help on the website */
  supGuidesBody: string;
  /** Looked after by {0} */
  supLookedAfterBy: Fill1;
  /** Whenever */
  supLow: string;
  /** New ticket */
  supNew: string;
  /** No tickets yet */
  supNone: string;
  /** When something does not work, write to us here. */
  supNoneBody: string;
  /** Normal */
  supNormal: string;
  /** Tickets did not load */
  supNotLoaded: string;
  /** With support */
  supOpen: string;
  /** Support replied */
  supReplied: string;
  /** Write a reply */
  supReply: string;
  /** Send */
  supSend: string;
  /** Sent. Support will answer here and by email. */
  supSent: string;
  /** Solved */
  supSolved: string;
  /** Subject */
  supSubject: string;
  /** In a few words */
  supSubjectHint: string;
  /** My tickets */
  supTickets: string;
  /** Help & support */
  supTitle: string;
  /** Urgent */
  supUrgent: string;
  /** Waiting on you */
  supWaiting: string;
  /** What happened? */
  supWhat: string;
  /** What you did, what you expected and what you saw */
  supWhatHint: string;
  /** Save as new */
  svAsNew: string;
  /** Somebody else has changed the same setting since you opened it. Save yours over it? */
  svClashBody: string;
  /** Changed meanwhile */
  svClashTitle: string;
  /** It was saved before as you had it then. Open it to change it. */
  svFirstStands: string;
  /** Somebody else has deleted this since you opened it. Save yours as a new one? */
  svGoneBody: string;
  /** Deleted meanwhile */
  svGoneTitle: string;
  /** Drag to reorder */
  svhDrag: string;
  /** Long-press to reorder */
  svhLongPress: string;
  /** Automation */
  swAutomation: string;
  /** Could not check where it is used */
  swCheckFailed: string;
  /** Devices could not be loaded */
  swDevicesFailed: string;
  /** {0} is in their place now */
  swDone: Fill1;
  /** The swap did not go through. Nothing was changed. */
  swFailed: string;
  /** Swap in {0} */
  swGo: Fill1;
  /** Each automation keeps its earlier version in its history on the website. */
  swHistory: string;
  /** When a device is replaced, put the new one into every automation and scene that used the old one. */
  swIntro: string;
  /** Check that {0} has the same outputs and readings. A step that switches an output it does not have will fail. */
  swMatch: Fill1;
  /** With */
  swNew: string;
  /** No devices to choose from */
  swNoDevices: string;
  /** No automation or scene uses {0} */
  swNothing: Fill1;
  /** There is nothing to swap. */
  swNothingBody: string;
  /** Replacing */
  swOld: string;
  /** in 1 place */
  swOnePlace: string;
  /** Choose a device */
  swPick: string;
  /** in {0} places */
  swPlaces: Fill1;
  /** Replace this device */
  swReplace: string;
  /** Put a new one into its automations and scenes */
  swReplaceBody: string;
  /** Scene */
  swScene: string;
  /** Search devices */
  swSearch: string;
  /** Swap a device */
  swTitle: string;
  /** {0} is used in */
  swUsedIn: Fill1;
  /** System administrator */
  systemAdministrator: string;
  /** Tenant */
  tenant: string;
  /** Tenant administrator */
  tenantAdministrator: string;
  /** Tenant profile */
  tenantProfile: string;
  /** Terms of use */
  termsOfUse: string;
  /** Add KESTRIN to your authenticator app */
  tfAddTo: string;
  /** Use an app such as Google Authenticator, Microsoft Authenticator or 1Password. Two-step sign-in applies wherever you sign in: this app and the website. */
  tfApps: string;
  /** Checking… */
  tfChecking: string;
  /** Each works once, instead of a code from your app. Keep them somewhere safe; they are not shown again. */
  tfCodesBody: string;
  /** Codes copied */
  tfCodesCopied: string;
  /** No answer. Earlier backup codes may no longer work: create new ones. */
  tfCodesLost: string;
  /** KESTRIN backup codes */
  tfCodesSubject: string;
  /** You have not saved your last backup codes. New ones take their place. */
  tfCodesUnsaved: string;
  /** Copy */
  tfCopy: string;
  /** Copy the key */
  tfCopyKey: string;
  /** Create backup codes */
  tfCreateCodes: string;
  /** Enter the 6-digit code your authenticator app shows. */
  tfEnterCode: string;
  /** Enter the code it shows */
  tfEnterShown: string;
  /** Your company asks everyone to use a code from their phone when signing in. Set it up to carry on; it takes a minute. */
  tfGate: string;
  /** Two-step sign-in is off. */
  tfIsOff: string;
  /** Two-step sign-in is on */
  tfIsOn: string;
  /** Key copied */
  tfKeyCopied: string;
  /** No authenticator app on this phone opened the link. Scan the code or type the key instead. */
  tfNoApp: string;
  /** For when your phone is not to hand. */
  tfNoPhone: string;
  /** Not available yet */
  tfNotYet: string;
  /** KESTRIN has not turned on authenticator apps here yet, so two-step sign-in cannot be set up. */
  tfNotYetBody: string;
  /** Anyone who learns your password could then sign in as you. Your backup codes stop working too. */
  tfOffBody: string;
  /** Signing in only asks for your password. */
  tfOffBodyNow: string;
  /** Turn off two-step sign-in? */
  tfOffTitle: string;
  /** Your old codes stop working. */
  tfOldStop: string;
  /** Signing in asks for a code from your authenticator app. */
  tfOnBody: string;
  /** On this phone? Open the app directly, or type the key in by hand: */
  tfOnPhone: string;
  /** Open in the authenticator app */
  tfOpenApp: string;
  /** Replace backup codes */
  tfReplaceCodes: string;
  /** Your company requires it */
  tfRequired: string;
  /** I have saved them */
  tfSaved: string;
  /** Set up an authenticator app */
  tfSetUp: string;
  /** Save or share */
  tfShare: string;
  /** Sign out */
  tfSignOut: string;
  /** Starting… */
  tfStarting: string;
  /** Your company requires two-step sign-in, so it stays on. */
  tfStaysOn: string;
  /** A code from your phone as well as your password */
  tfSubtitle: string;
  /** Two-step sign-in */
  tfTitle: string;
  /** Turn off */
  tfTurnOff: string;
  /** Turn on */
  tfTurnOn: string;
  /** Your backup codes */
  tfYourCodes: string;
  /** The demo cannot change this, as everyone shares it. */
  tfwDemo: string;
  /** Your account is not allowed to do this. */
  tfwForbidden: string;
  /** Set up an authenticator app first. Backup codes stand in for it when your phone is not to hand. */
  tfwNotSetUp: string;
  /** This setup has expired. Start again and scan the new code. */
  tfwSetupExpired: string;
  /** Your sign-in has ended. Sign in again. */
  tfwSignIn: string;
  /** Too many tries. Wait a few minutes, then try again. */
  tfwTooMany: string;
  /** That code did not match. Check that your phone’s clock is set automatically, then try the newest code. */
  tfwWrongCode: string;
  /** This action cannot be undone */
  thisActionCannotBeUndone: string;
  /** This will make your account less secure */
  thisWillMakeYourAccountLessSecure: string;
  /** Title */
  title: string;
  /** Acknowledged */
  tlAcked: string;
  /** and {0} more */
  tlAndMore: Fill1;
  /** Assignee changed */
  tlAssigneeChanged: string;
  /** Back from the shelf */
  tlBackFromShelf: string;
  /** Cleared */
  tlCleared: string;
  /** Escalation step {0} */
  tlEscStep: Fill1;
  /** Escalation step {0} again */
  tlEscStepAgain: Fill1;
  /** Escalated */
  tlEscalated: string;
  /** nobody could be reached */
  tlNobodyReached: string;
  /** Notified */
  tlNotified: string;
  /** Notified {0, plural, one {{0} person} other {{0} people}} */
  tlNotifiedN: Count1;
  /** Taken off the shelf */
  tlOffShelf: string;
  /** Raised as {0} */
  tlRaisedAs: Fill1;
  /** Raised as {0} during the maintenance window “{1}”, so nobody was told */
  tlRaisedInWindow: Fill2;
  /** Severity changed from {0} to {1} */
  tlSeverityFromTo: Fill2;
  /** Severity changed to {0} */
  tlSeverityTo: Fill1;
  /** Shelved */
  tlShelved: string;
  /** Shelved for {0} */
  tlShelvedFor: Fill1;
  /** {0, plural, one {told {0} person} other {told {0} people}} */
  tlTold: Count1;
  /** Work order raised: “{0}” */
  tlWoRaised: Fill1;
  /** Added */
  tmAdded: string;
  /** Added to the company */
  tmAddedToCompany: string;
  /** {0} after it disconnected */
  tmAfterDisconnect: Fill1;
  /** after {0} offline */
  tmAfterOffline: Fill1;
  /** after {0} online */
  tmAfterOnline: Fill1;
  /** after a {0} session */
  tmAfterSession: Fill1;
  /** {0} ago */
  tmAgo: Fill1;
  /** {0} acknowledged */
  tmAlarmAcked: Fill1;
  /** {0} assigned */
  tmAlarmAssigned: Fill1;
  /** {0} assigned to {1} */
  tmAlarmAssignedTo: Fill2;
  /** {0} back from the shelf */
  tmAlarmBack: Fill1;
  /** {0} became {1} */
  tmAlarmBecame: Fill2;
  /** {0} cleared */
  tmAlarmCleared: Fill1;
  /** Comment on {0} */
  tmAlarmComment: Fill1;
  /** {0} escalated */
  tmAlarmEscalated: Fill1;
  /** {0} raised */
  tmAlarmRaised: Fill1;
  /** {0} shelved */
  tmAlarmShelved: Fill1;
  /** {0} taken off the shelf */
  tmAlarmUnshelved: Fill1;
  /** All outputs off */
  tmAllOutOff: string;
  /** All outputs on */
  tmAllOutOn: string;
  /** Changed {0} attributes */
  tmAttrManyChanged: Fill1;
  /** Removed {0} attributes */
  tmAttrManyRemoved: Fill1;
  /** Changed {0} */
  tmAttrOneChanged: Fill1;
  /** Removed {0} */
  tmAttrOneRemoved: Fill1;
  /** Changed some attributes */
  tmAttrSomeChanged: string;
  /** Removed some attributes */
  tmAttrSomeRemoved: string;
  /** Came online */
  tmCameOnline: string;
  /** Claimed */
  tmClaimed: string;
  /** Crash report cleared */
  tmClearCrash: string;
  /** Connected */
  tmConnected: string;
  /** Console: {0} */
  tmConsole: Fill1;
  /** Access credentials changed */
  tmCredentials: string;
  /** Analog output {0} set to {1} */
  tmDac: Fill2;
  /** Analog output set to {0} */
  tmDacAny: Fill1;
  /** {0} d */
  tmDays: Fill1;
  /** Details saved */
  tmDetailsSaved: string;
  /** Disconnected */
  tmDisconnected: string;
  /** It did not work. */
  tmFailed: string;
  /** Update cancelled */
  tmFwCancelled: string;
  /** Update failed */
  tmFwFailed: string;
  /** No answer to the update */
  tmFwNoAnswer: string;
  /** Update refused by the device */
  tmFwRejected: string;
  /** Update rolled back */
  tmFwRolledBack: string;
  /** Update to {0} sent */
  tmFwSent: Fill1;
  /** Update installed */
  tmFwSucceeded: string;
  /** Update timed out */
  tmFwTimedOut: string;
  /** Read settings */
  tmGetAny: string;
  /** Read {0} settings */
  tmGetSection: Fill1;
  /** in {0} */
  tmIn: Fill1;
  /** IR code sent */
  tmIr: string;
  /** just now */
  tmJustNow: string;
  /** Label changed */
  tmLabelChanged: string;
  /** Lights changed */
  tmLightsChanged: string;
  /** Lights off */
  tmLightsOff: string;
  /** Lights on */
  tmLightsOn: string;
  /** Live log started */
  tmLogStart: string;
  /** Live log stopped */
  tmLogStop: string;
  /** Moved to another site */
  tmMovedAny: string;
  /** Moved to {0} */
  tmMovedTo: Fill1;
  /** named {0} */
  tmNamed: Fill1;
  /** named {0}, labelled {1} */
  tmNamedLabelled: Fill2;
  /** {0} and {1} more */
  tmNamesMore: Fill2;
  /** now {0} */
  tmNowOn: Fill1;
  /** Told to update */
  tmOta: string;
  /** Update cancelled */
  tmOtaCancel: string;
  /** Updates locked */
  tmOtaLock: string;
  /** Told to update to {0} */
  tmOtaTo: Fill1;
  /** Updates allowed */
  tmOtaUnlock: string;
  /** Output off */
  tmOutAnyOff: string;
  /** Output on */
  tmOutAnyOn: string;
  /** Output {0} off */
  tmOutOff: Fill1;
  /** Output {0} on */
  tmOutOn: Fill1;
  /** Provisioning failed */
  tmProvisionFailed: string;
  /** Provisioned */
  tmProvisioned: string;
  /** Removed from a site */
  tmRemovedAny: string;
  /** Removed from {0} */
  tmRemovedFrom: Fill1;
  /** Renamed from {0} to {1} */
  tmRenamed: Fill2;
  /** Restart */
  tmRestart: string;
  /** RF code sent */
  tmRf: string;
  /** Scene run */
  tmScene: string;
  /** Self-test */
  tmSelfTest: string;
  /** Changed settings */
  tmSetAny: string;
  /** Changed {0} settings */
  tmSetSection: Fill1;
  /** Siren off */
  tmSirenOff: string;
  /** Siren on */
  tmSirenOn: string;
  /** told {0} */
  tmTold: Fill1;
  /** told {0} and {1} more */
  tmToldMore: Fill2;
  /** Went offline */
  tmWentOffline: string;
  /** Work order cancelled */
  tmWoCancelled: string;
  /** Work order done */
  tmWoDone: string;
  /** Work order opened */
  tmWoOpened: string;
  /** Work order raised from {0} */
  tmWorkOrderFrom: Fill1;
  /** HIGH */
  tnkHigh: string;
  /** LOW */
  tnkLow: string;
  /** Tenant details */
  tntDetails: string;
  /** No tenants found */
  tntNone: string;
  /** Tenants */
  tntTitle: string;
  /** Switch camera */
  toggleCamera: string;
  /** Flash */
  toggleFlash: string;
  /** Code */
  toptAuthPlaceholder: string;
  /** Enter the security code from your authenticator app. */
  totpAuthDescription: string;
  /** The next time you log in, you will need to provide a two-factor authentication code */
  totpSetupSuccessDescription: string;
  /** Try again */
  tryAgain: string;
  /** Try another way */
  tryAnotherWay: string;
  /** Try a more exact search */
  tryRefiningYourQuery: string;
  /** Try refreshing */
  tryRefreshing: string;
  /** analog */
  tsAdcDac: string;
  /** energy meter */
  tsAddon: string;
  /** call control */
  tsCallControl: string;
  /** counter */
  tsCounters: string;
  /** expression */
  tsExpr: string;
  /** linked device */
  tsExtdev: string;
  /** failsafe */
  tsFailsafe: string;
  /** geofence */
  tsGeofence: string;
  /** Modbus map */
  tsGmod: string;
  /** IFTTT rule */
  tsIfttt: string;
  /** input */
  tsInput: string;
  /** loop */
  tsLoop: string;
  /** maintenance */
  tsMaintenance: string;
  /** network */
  tsNetwork: string;
  /** notification */
  tsNotifyMsg: string;
  /** output */
  tsOutput: string;
  /** web page */
  tsPageAcl: string;
  /** custom protocol */
  tsProtocolCustom: string;
  /** protocol */
  tsProtocolGeneral: string;
  /** RS-485 bridge */
  tsRs485Bridge: string;
  /** sensor */
  tsSensor: string;
  /** SMS control */
  tsSmsControl: string;
  /** SMS notification */
  tsSmsNotify: string;
  /** system */
  tsSystem: string;
  /** fleet */
  tsVehicle: string;
  /** Two-factor authentication */
  twofactorAuthentication: string;
  /** Two-factor authentication is required */
  twofactorAuthenticationIsRequired: string;
  /** Two-factor authentication protects your account from unauthorized access. All you have to do is enter a security code when you log in. */
  twofactorAuthenticationProtectsYourAccountFromUnauthorizedAccessAllYou: string;
  /** Type */
  type: string;
  /** Could not send the activation email (already active?) */
  uacActivationFailed: string;
  /** Activation email sent to {0} */
  uacActivationSent: Fill1;
  /** AI and subscription */
  uacAi: string;
  /** “Configure” covers every device config and settings section below. */
  uacConfigMaster: string;
  /** Copy the activation link */
  uacCopyLink: string;
  /** Custom */
  uacCustom: string;
  /** {0} will be removed for good. This cannot be undone. */
  uacDeleteMsg: Fill1;
  /** Delete the user? */
  uacDeleteTitle: string;
  /** Delete the user */
  uacDeleteUser: string;
  /** User deleted */
  uacDeleted: string;
  /** “Edit” is the master switch; the others only apply once Edit is on. */
  uacEditMaster: string;
  /** Expired: the user drops to Viewer by themselves. */
  uacExpired: string;
  /** Plan expires */
  uacExpires: string;
  /** Legacy permissions. They decide what this person sees until KESTRIN enforces their company’s plan; after that, access is set on the company’s People page. */
  uacLegacy: string;
  /** -1 means no limit. Changing a switch or a limit makes the plan Custom. */
  uacLimitsHint: string;
  /** Activation link copied */
  uacLinkCopied: string;
  /** Could not change whether they can sign in */
  uacLoginFailed: string;
  /** Sign-in turned off */
  uacLoginOff: string;
  /** Sign-in turned on */
  uacLoginOn: string;
  /** No activation link (user already active?) */
  uacNoLink: string;
  /** Own-design dashboard */
  uacOwnDesign: string;
  /** Pages they can see */
  uacPages: string;
  /** Home is always there. Unticked pages are hidden and blocked. */
  uacPagesHint: string;
  /** Requests / day */
  uacPerDay: string;
  /** Requests / month */
  uacPerMonth: string;
  /** Access plan */
  uacPlan: string;
  /** One tap applies a whole bundle (pages, dashboard, devices, AI). Any change below makes it Custom. */
  uacPlanHint: string;
  /** Send the activation again */
  uacResend: string;
  /** Save access */
  uacSave: string;
  /** Could not save: {0} */
  uacSaveFailed: Fill1;
  /** Configuration sections */
  uacSections: string;
  /** “Configure” is on, so the user can open every section. Turn it off to pick pages one by one. */
  uacSectionsAll: string;
  /** Pick exactly which device-config pages this user may open. */
  uacSectionsPick: string;
  /** Can sign in */
  uacSignInOn: string;
  /** Turn off to lock this user out without deleting them. */
  uacSignInOnHint: string;
  /** User access */
  uacTitle: string;
  /** Access updated for {0} */
  uacUpdated: Fill1;
  /** Unable connect to device */
  unableConnectToDevice: string;
  /** Unable connect to Wi-Fi because networks wasn't found by device {0} */
  unableConnectToWifiBecauseNetworksWasntFoundByDevice: Fill1;
  /** The camera can't be used */
  unableToUseCamera: string;
  /** Unacknowledged */
  unacknowledged: string;
  /** Unassigned */
  unassigned: string;
  /** Unit system */
  unitSystem: string;
  /** Unknown error. */
  unknownError: string;
  /** Unread */
  unread: string;
  /** Unsaved changes */
  unsavedChanges: string;
  /** Progress of firmware updates that are under way */
  upBody: string;
  /** Updates in progress */
  upChannel: string;
  /** {0} is updated */
  upDone: Fill1;
  /** It now reports version {0}. */
  upDoneBody: Fill1;
  /** {0} has not reported the update yet */
  upLate: Fill1;
  /** After {0} minutes it does not report version {1}. The download may still be running, or the device is offline. */
  upLateBody: Fill2;
  /** Open the store */
  upOpenStore: string;
  /** Updating {0} */
  upUpdating: Fill1;
  /** Waiting for it to restart on version {0} · {1} so far */
  upWaiting: Fill2;
  /** Update */
  update: string;
  /** Update required */
  updateRequired: string;
  /** Update to {0} */
  updateTo: Fill1;
  /** Url */
  url: string;
  /** Open {0}? */
  urlOpenQuestion: Fill1;
  /** User */
  user: string;
  /** Username */
  username: string;
  /** Users */
  users: string;
  /** {0} kWh, usually {1} kWh */
  uuDetail: Fill2;
  /** {0} extra */
  uuExtraCost: Fill1;
  /** Used energy yesterday; it usually uses almost none */
  uuFromNothing: string;
  /** Could not check for unusual use */
  uuLoadFailed: string;
  /** {0}% more than usual yesterday */
  uuMore: Fill1;
  /** {0} more on the Energy page */
  uuMoreCount: Fill1;
  /** Using more than usual */
  uuTitle: string;
  /** Open the Amazon Alexa app */
  vasAlexa1: string;
  /** Tap More → Skills & Games */
  vasAlexa2: string;
  /** Then tap Search. */
  vasAlexa2Sub: string;
  /** Tap Enable → Link Account */
  vasAlexa4: string;
  /** Sign in with the same {0} email and password you use here. */
  vasAlexa4Sub: Fill1;
  /** Find your devices */
  vasAlexa5: string;
  /** Say “Alexa, turn on the light.” */
  vasAlexa5Sub: string;
  /** Link your Amazon account once, then say “Alexa, turn on the light” to control your {0} devices, hands-free. */
  vasAlexaTag: Fill1;
  /** Control with Alexa */
  vasAlexaTitle: string;
  /** Once linked, voice control works even when this app is closed. To unlink, turn off the {0} skill in the Alexa app. */
  vasAlexaUnlink: Fill1;
  /** Open the Google Home app */
  vasGoogle1: string;
  /** Tap “+” → Set up a device → Works with Google */
  vasGoogle2: string;
  /** Then search there. */
  vasGoogle2Sub: string;
  /** Give your devices rooms */
  vasGoogle5: string;
  /** Say “Hey Google, turn on the light.” */
  vasGoogle5Sub: string;
  /** Link your Google account once, then say “Hey Google, turn on the light” to control your {0} devices, hands-free. */
  vasGoogleTag: Fill1;
  /** Control with Google Assistant */
  vasGoogleTitle: string;
  /** Once linked, voice control works even when this app is closed. To unlink, remove {0} from the Google Home app. */
  vasGoogleUnlink: Fill1;
  /** How to link it */
  vasHow: string;
  /** Install the app first */
  vasInstall: string;
  /** Open Amazon Alexa */
  vasOpenAlexa: string;
  /** Open Google Home */
  vasOpenGoogleHome: string;
  /** Open SmartThings */
  vasOpenSt: string;
  /** The same email and password as here */
  vasSameLogin: string;
  /** Search for “{0}” and select it */
  vasSearch: Fill1;
  /** Sign in with your {0} account */
  vasSignIn: Fill1;
  /** Open the SmartThings app */
  vasSt1: string;
  /** Tap + → Add device → Partner devices */
  vasSt2: string;
  /** Then tap Search. */
  vasSt2Sub: string;
  /** Find your devices */
  vasSt5: string;
  /** They show in SmartThings once linked. */
  vasSt5Sub: string;
  /** Link your Samsung account once, then control your {0} devices from SmartThings and with Bixby, hands-free. */
  vasStTag: Fill1;
  /** Control with SmartThings */
  vasStTitle: string;
  /** Once linked, control works even when this app is closed. To unlink, remove {0} from the SmartThings app. */
  vasStUnlink: Fill1;
  /** Voice assistants */
  vasTitle: string;
  /** {0, plural, one {Output 1 of {0} online device is switched.} other {Output 1 of each of {0} online devices is switched.}} Outputs that ask first are left as they are. */
  vcAllBody: Count1;
  /** Turning off all devices */
  vcAllOff: string;
  /** Switch everything off? */
  vcAllOffTitle: string;
  /** Turning on all devices */
  vcAllOn: string;
  /** Switch everything on? */
  vcAllOnTitle: string;
  /** Didn't catch that. Try again. */
  vcDidntCatch: string;
  /** Listening… */
  vcListening: string;
  /** Your devices and scenes could not be loaded. */
  vcListsFailed: string;
  /** No device or scene by that name */
  vcNoMatch: string;
  /** This acts at once. For another time, make an automation. */
  vcNotForLater: string;
  /** Getting the microphone ready… */
  vcPreparing: string;
  /** Couldn’t reach {0} */
  vcReachFailed: Fill1;
  /** Couldn’t run “{0}” */
  vcRunFailed: Fill1;
  /** Running “{0}” */
  vcRunning: Fill1;
  /** {0, plural, one {{0} output asks first, so it was left as it is.} other {{0} outputs ask first, so they were left as they are.}} */
  vcSkippedAsk: Count1;
  /** {0, plural, one {{0} device did not answer} other {{0} devices did not answer}} */
  vcSomeFailed: Count1;
  /** Tap the microphone and speak */
  vcTapMic: string;
  /** Try: “turn on the office light”, “all off”, “run movie scene” */
  vcTry: string;
  /** Turning off {0} */
  vcTurningOff: Fill1;
  /** Turning on {0} */
  vcTurningOn: Fill1;
  /** Voice control can't start. Allow the microphone, or check the phone's speech settings. */
  vcUnavailable: string;
  /** Verification code is incorrect */
  verificationCodeIncorrect: string;
  /** That code is not right. Try again. */
  verificationCodeInvalid: string;
  /** Too many tries. Wait a minute, then try again. */
  verificationCodeManyRequest: string;
  /** Verification required */
  verificationRequired: string;
  /** Verify your identity */
  verifyYourIdentity: string;
  /** View all */
  viewAll: string;
  /** View dashboard */
  viewDashboard: string;
  /** Geofences (areas) */
  vsAreas: string;
  /** Driver */
  vsDriver: string;
  /** Fuel cost (for reports) */
  vsFuelCost: string;
  /** You enter these; they are not measured. They estimate the cost per km and per trip. Leave them empty to skip. */
  vsFuelNote: string;
  /** Entering or leaving a geofence */
  vsGeofence: string;
  /** Idling alert */
  vsIdle: string;
  /** Tell me when it stands with the engine running for more than */
  vsIdleBody: string;
  /** Idling */
  vsIdling: string;
  /** Mileage (km per litre) */
  vsKmPerL: string;
  /** None */
  vsNone: string;
  /** Overspeed alert */
  vsOverspeed: string;
  /** Tell me when the vehicle goes faster than */
  vsOverspeedBody: string;
  /** Overspeed */
  vsOverspeedShort: string;
  /** Number plate */
  vsPlate: string;
  /** Price per litre */
  vsPricePerL: string;
  /** Phone notifications */
  vsPush: string;
  /** Route */
  vsRoute: string;
  /** Save settings */
  vsSave: string;
  /** Not saved. Try again. */
  vsSaveFailed: string;
  /** SOS or panic button */
  vsSos: string;
  /** Vehicle settings */
  vsTitle: string;
  /** Towed or moved without permission */
  vsTow: string;
  /** Type */
  vsType: string;
  /** Two-wheeler */
  vtBike: string;
  /** Bus */
  vtBus: string;
  /** Car */
  vtCar: string;
  /** Truck */
  vtTruck: string;
  /** Van */
  vtVan: string;
  /** Warning */
  warning: string;
  /** 24-hour clock */
  wd24h: string;
  /** Aurora */
  wdAurora: string;
  /** Keep the screen on */
  wdAwake: string;
  /** The screen does not go dark while the app is open */
  wdAwakeBody: string;
  /** Black */
  wdBlack: string;
  /** Fully dark at night */
  wdBlackout: string;
  /** Brightness */
  wdBrightness: string;
  /** Camera */
  wdCamera: string;
  /** The address of a still picture from a camera or recorder. It is refreshed every 10 seconds. */
  wdCameraBody: string;
  /** Camera saved. Add the Camera widget on Home. */
  wdCameraSaved: string;
  /** Change */
  wdChange: string;
  /** Child lock */
  wdChildLock: string;
  /** The PIN again */
  wdConfirmPin: string;
  /** From */
  wdFrom: string;
  /** Counted from the last touch */
  wdIdleNote: string;
  /** Landscape */
  wdLandscape: string;
  /** Keep the screen sideways */
  wdLandscapeBody: string;
  /** Anyone can change settings and leave */
  wdLockOff: string;
  /** Settings, deleting and leaving need the PIN */
  wdLockOn: string;
  /** Minimal */
  wdMinimal: string;
  /** Wall display mode */
  wdMode: string;
  /** Use this phone or tablet as a fixed control panel */
  wdModeBody: string;
  /** Never */
  wdNever: string;
  /** Night mode */
  wdNight: string;
  /** A dim, black clock screen between these hours */
  wdNightBody: string;
  /** PIN (4 to 8 digits) */
  wdPin: string;
  /** The two PINs are not the same */
  wdPinMismatch: string;
  /** At least 4 digits */
  wdPinShort: string;
  /** Child-lock PIN */
  wdPinTitle: string;
  /** Return to Home */
  wdReturnHome: string;
  /** Go back to Home when nobody has touched the screen for a while */
  wdReturnHomeBody: string;
  /** Screensaver */
  wdSaver: string;
  /** A clock when nobody has touched the screen for a while */
  wdSaverBody: string;
  /** Set PIN */
  wdSetPin: string;
  /** Show the date */
  wdShowDate: string;
  /** Show seconds */
  wdShowSeconds: string;
  /** Starfield */
  wdStarfield: string;
  /** Style */
  wdStyle: string;
  /** For a phone or tablet on the wall */
  wdSubtitle: string;
  /** Wall display */
  wdTitle: string;
  /** Until */
  wdTo: string;
  /** {0} active */
  whActiveN: Fill1;
  /** Add a snapshot URL in Wall Display settings */
  whAddSnapshot: string;
  /** Add widgets */
  whAddWidgets: string;
  /** Add widgets to Home */
  whAddWidgetsHome: string;
  /** Good afternoon */
  whAfternoon: string;
  /** Alarms */
  whAlarms: string;
  /** Active alarms, newest first */
  whAlarmsSub: string;
  /** All reporting */
  whAllReporting: string;
  /** Schedule calendar */
  whCalendar: string;
  /** A month of scheduled runs */
  whCalendarSub: string;
  /** Camera */
  whCamera: string;
  /** A live snapshot */
  whCameraSub: string;
  /** Couldn't run {0} */
  whCantRun: Fill1;
  /** Clock */
  whClock: string;
  /** Energy cost */
  whCost: string;
  /** This week, at your tariff */
  whCostSub: string;
  /** Dashboard · {0} */
  whDashboardOf: Fill1;
  /** Dashboards */
  whDashboards: string;
  /** Devices */
  whDevices: string;
  /** {0, plural, one {{0} device} other {{0} devices}} */
  whDevicesCount: Count1;
  /** devices online */
  whDevicesOnline: string;
  /** {0, plural, one {{0} device online} other {{0} devices online}} */
  whDevicesOnlineN: Count1;
  /** Do Not Disturb */
  whDnd: string;
  /** Quick quiet-mode toggle */
  whDndSub: string;
  /** Energy */
  whEnergy: string;
  /** Energy monitor */
  whEnergyMonitor: string;
  /** Good evening */
  whEvening: string;
  /** Feels {0}°  ·  {1}%  ·  {2} km/h */
  whFeels: Fill3;
  /** Fleet */
  whFleet: string;
  /** Vehicles moving and parked */
  whFleetSub: string;
  /** Group · {0} */
  whGroupOf: Fill1;
  /** Groups */
  whGroups: string;
  /** Last 7 days */
  whLast7: string;
  /** Long-press to add widgets */
  whLongPress: string;
  /** Make small */
  whMakeSmall: string;
  /** Make wide */
  whMakeWide: string;
  /** Good morning */
  whMorning: string;
  /** {0} moving · {1} parked */
  whMovingParked: Fill2;
  /** No alarms */
  whNoAlarms: string;
  /** No camera set */
  whNoCamera: string;
  /** No energy data yet */
  whNoEnergy: string;
  /** No matches for “{0}” */
  whNoMatches: Fill1;
  /** No picture */
  whNoPicture: string;
  /** No scenes yet */
  whNoScenes: string;
  /** No sensor data yet */
  whNoSensor: string;
  /** No vehicles */
  whNoVehicles: string;
  /** {0} not reporting */
  whNotReporting: Fill1;
  /** Nothing scheduled this week */
  whNothingScheduled: string;
  /** Off */
  whOff: string;
  /** Devices that stopped reporting */
  whOfflineSub: string;
  /** On */
  whOn: string;
  /** On (scheduled) */
  whOnScheduled: string;
  /** {0} of {1} devices online */
  whOnlineOf: Fill2;
  /** PM2.5: {0}  ·  {1}% */
  whPm: Fill2;
  /** Everything is quiet */
  whQuiet: string;
  /** Readings */
  whReadings: string;
  /** Remove from Home */
  whRemove: string;
  /** Running {0}… */
  whRunning: Fill1;
  /** Scene · {0} */
  whSceneOf: Fill1;
  /** Scenes */
  whScenes: string;
  /** Run any scene in one tap */
  whScenesSub: string;
  /** Search widgets & devices */
  whSearch: string;
  /** Sensor readings */
  whSensors: string;
  /** Temperature, humidity, air */
  whSensorsSub: string;
  /** Set a tariff on the Energy page */
  whSetTariff: string;
  /** Silencing alerts */
  whSilencing: string;
  /** System status */
  whSystemStatus: string;
  /** Devices online at a glance */
  whSystemStatusSub: string;
  /** Tap to run */
  whTapToRun: string;
  /** Tap anywhere to wake */
  whTapToWake: string;
  /** This week */
  whThisWeek: string;
  /** Today {0} */
  whToday: Fill1;
  /** Tomorrow {0} */
  whTomorrow: Fill1;
  /** Upcoming */
  whUpcoming: string;
  /** What runs next, and when */
  whUpcomingSub: string;
  /** Weather */
  whWeather: string;
  /** Needs internet, and location or an IP lookup */
  whWeatherNeeds: string;
  /** Weather unavailable */
  whWeatherUnavailable: string;
  /** Widgets */
  whWidgets: string;
  /** Widget type */
  widgetType: string;
  /** Widgets bundle */
  widgetsBundle: string;
  /** To continue setup of your device {0}, please provide your Network's credentials. */
  wifiHelpMessage: Fill1;
  /** Wi-Fi password */
  wifiPassword: string;
  /** Enter password for {0} */
  wifiPasswordMessage: Fill1;
  /** Brightness */
  wlBrightness: string;
  /** White temperature */
  wlCct: string;
  /** Colour */
  wlColor: string;
  /** Delete {0} */
  wlDeletePreset: Fill1;
  /** Effects */
  wlEffects: string;
  /** Intensity */
  wlIntensity: string;
  /** LEDs */
  wlLeds: string;
  /** LEDs {0}–{1} ({2}) */
  wlLedsRange: Fill3;
  /** Minutes */
  wlMinutes: string;
  /** Nightlight */
  wlNightlight: string;
  /** Goes to {0}% over {1} minutes. */
  wlNightlightHint: Fill2;
  /** How it ends */
  wlNightlightMode: string;
  /** Colour fade */
  wlNlColor: string;
  /** Fade */
  wlNlFade: string;
  /** Instant */
  wlNlInstant: string;
  /** Sunrise */
  wlNlSunrise: string;
  /** Ends at brightness */
  wlNlTarget: string;
  /** No presets saved on this light yet. */
  wlNoPresets: string;
  /** Palettes */
  wlPalettes: string;
  /** Power */
  wlPower: string;
  /** {0} mA of {1} mA */
  wlPowerValue: Fill2;
  /** Preset {0} */
  wlPresetN: Fill1;
  /** Evening, Party… */
  wlPresetPlaceholder: string;
  /** Presets */
  wlPresets: string;
  /** Quick colours */
  wlQuickColors: string;
  /** Save what it shows now as */
  wlSaveAs: string;
  /** Save preset */
  wlSavePreset: string;
  /** Search effects and palettes */
  wlSearchEffects: string;
  /** Segment {0} */
  wlSegmentN: Fill1;
  /** Segments */
  wlSegments: string;
  /** Add or remove segments on the light's own page. */
  wlSegmentsHint: string;
  /** Speed */
  wlSpeed: string;
  /** Version */
  wlVersion: string;
  /** White */
  wlWhite: string;
  /** Wi-Fi */
  wlWifi: string;
  /** Complete */
  worComplete: string;
  /** {0} open · {1} done */
  worCounts: Fill2;
  /** Description (optional) */
  worDesc: string;
  /** High */
  worHigh: string;
  /** Low */
  worLow: string;
  /** New order */
  worNew: string;
  /** New work order */
  worNewTitle: string;
  /** No work orders */
  worNone: string;
  /** Jobs from alarms and maintenance plans show here, and so do your own. */
  worNoneBody: string;
  /** No open work orders */
  worNoneOpen: string;
  /** Normal */
  worNormal: string;
  /** Open */
  worOpen: string;
  /** Work order */
  worOrder: string;
  /** Priority */
  worPriority: string;
  /** Start */
  worStart: string;
  /** Work orders */
  worTitle: string;
  /** Could not reach maintenance */
  worUnreachable: string;
  /** Could not update it */
  worUpdateFailed: string;
  /** Urgent */
  worUrgent: string;
  /** Could not acknowledge. Try again. */
  wtAckFailed: string;
  /** Could not load the water alerts */
  wtAlertsFailed: string;
  /** It has to start at a lower level than it stops. */
  wtAutoMixed: string;
  /** 0 means by hand only. Once saved, the server runs it, even when this app is closed. */
  wtAutoNote: string;
  /** Stop the pump at % */
  wtAutoOff: string;
  /** Start the pump below % */
  wtAutoOn: string;
  /** Average level */
  wtAvgLevel: string;
  /** Water bill, this cycle */
  wtBill: string;
  /** Budget {0} */
  wtBudget: Fill1;
  /** Budget (0 = none) */
  wtBudgetField: string;
  /** {0}% used */
  wtBudgetUsed: Fill1;
  /** Capacity */
  wtCapacity: string;
  /** Capacity (L) */
  wtCapacityL: string;
  /** Average level % */
  wtColAvgLevel: string;
  /** Pump starts */
  wtColPumpCycles: string;
  /** Pump running (s) */
  wtColPumpRun: string;
  /** Sensor */
  wtColSensor: string;
  /** Total used (L) */
  wtColTotalUsage: string;
  /** Used (L) */
  wtColUsage: string;
  /** It did not switch. Is the device online? */
  wtControlFailed: string;
  /** {0, plural, one {{0} tank} other {{0} tanks}}, {1, plural, one {{1} flow meter} other {{1} flow meters}} */
  wtCounts: Count2;
  /** Billing day of the month */
  wtCycleDay: string;
  /** Days until empty */
  wtDaysToEmpty: string;
  /** Edit the flow meter */
  wtEditFlow: string;
  /** Edit the tank */
  wtEditTank: string;
  /** Distance when empty ({0}) */
  wtEmptyDist: Fill1;
  /** Fixed charge */
  wtFixed: string;
  /** Flow */
  wtFlow: string;
  /** Flow meter */
  wtFlowMeter: string;
  /** Sensors found: {0} */
  wtFound: Fill1;
  /** Distance when full ({0}) */
  wtFullDist: Fill1;
  /** Alert above % */
  wtHighAlert: string;
  /** {0} on {1} */
  wtKindOn: Fill2;
  /** Level */
  wtLevel: string;
  /** Level history */
  wtLevelHistory: string;
  /** {0} L of {1} L */
  wtLitresOf: Fill2;
  /** Alert below % */
  wtLowAlert: string;
  /** Lowest */
  wtLowest: string;
  /** {0} L/min */
  wtLpm: Fill1;
  /** Saved, but the server that runs the pump and the alerts did not take it. Save again. */
  wtMirrorFailed: string;
  /** Linked to the wrong sensor. Remove it, then find sensors again. */
  wtMislinked: string;
  /** Name */
  wtName: string;
  /** No history yet */
  wtNoHistory: string;
  /** No pump */
  wtNoPump: string;
  /** No reading */
  wtNoReading: string;
  /** No tanks or flow meters set up */
  wtNone: string;
  /** Set them up on the Water page of the website, or find sensors from here. */
  wtNoneBody: string;
  /** No new tanks or flow meters found */
  wtNoneFound: string;
  /** Not set up */
  wtNotSetUp: string;
  /** Projected cost */
  wtProjectedCost: string;
  /** Device with the pump */
  wtPumpDevice: string;
  /** The pump did not switch. Is the device online? */
  wtPumpFailed: string;
  /** Pump */
  wtPumpLink: string;
  /** Pump off */
  wtPumpOff: string;
  /** Pump on */
  wtPumpOn: string;
  /** Pumps and valves */
  wtPumpsValves: string;
  /** Rate per kL */
  wtRate: string;
  /** Some readings could not be loaded */
  wtReadingsFailed: string;
  /** Remove */
  wtRemove: string;
  /** "{0}" will no longer be watched here. The device’s own settings stay as they are. */
  wtRemoveBody: Fill1;
  /** Could not remove. Try again. */
  wtRemoveFailed: string;
  /** Remove sensor */
  wtRemoveSensor: string;
  /** Remove this sensor? */
  wtRemoveTitle: string;
  /** Removed */
  wtRemoved: string;
  /** The same device */
  wtSameDevice: string;
  /** Save */
  wtSave: string;
  /** Not saved. Try again. */
  wtSaveFailed: string;
  /** Save tariff */
  wtSaveTariff: string;
  /** Find sensors */
  wtScan: string;
  /** The scan did not finish: {0} */
  wtScanFailed: Fill1;
  /** Looking for sensors… */
  wtScanning: string;
  /** Sensor {0} */
  wtSensorN: Fill1;
  /** Kept by the server */
  wtServerTracked: string;
  /** Set up the flow meter */
  wtSetUpFlow: string;
  /** Set up the tank */
  wtSetUpTank: string;
  /** Stored */
  wtStored: string;
  /** Tank */
  wtTank: string;
  /** Tank level */
  wtTankLevel: string;
  /** Tanks */
  wtTanks: string;
  /** Tap one to set it up */
  wtTapToSetUp: string;
  /** Tariff and billing */
  wtTariff: string;
  /** Tariff saved */
  wtTariffSaved: string;
  /** Tax % */
  wtTax: string;
  /** This sensor */
  wtThisSensor: string;
  /** Water */
  wtTitle: string;
  /** Level over 7 days */
  wtWeekHistory: string;
  /** Call */
  wvCall: string;
  /** This dashboard wants to start a phone call. */
  wvCallAsk: string;
  /** Call {0}? */
  wvCallTitle: Fill1;
  /** This server has no secure (https) address, so its dashboards cannot be shown here. */
  wvNeedsHttps: string;
  /** The file could not be saved. */
  wvSaveFailed: string;
  /** Clear */
  wxClear: string;
  /** Drizzle */
  wxDrizzle: string;
  /** Fog */
  wxFog: string;
  /** Freezing rain */
  wxFreezingRain: string;
  /** Good */
  wxGood: string;
  /** Hazardous */
  wxHazardous: string;
  /** Heavy drizzle */
  wxHeavyDrizzle: string;
  /** Heavy rain */
  wxHeavyRain: string;
  /** Heavy snow */
  wxHeavySnow: string;
  /** Light drizzle */
  wxLightDrizzle: string;
  /** Light rain */
  wxLightRain: string;
  /** Light snow */
  wxLightSnow: string;
  /** Mainly clear */
  wxMainlyClear: string;
  /** Moderate */
  wxModerate: string;
  /** Overcast */
  wxOvercast: string;
  /** Partly cloudy */
  wxPartlyCloudy: string;
  /** Rain */
  wxRain: string;
  /** Rain showers */
  wxRainShowers: string;
  /** Rime fog */
  wxRimeFog: string;
  /** Snow */
  wxSnow: string;
  /** Snow grains */
  wxSnowGrains: string;
  /** Snow showers */
  wxSnowShowers: string;
  /** Thunderstorm */
  wxThunderstorm: string;
  /** Unhealthy */
  wxUnhealthy: string;
  /** Unhealthy (sensitive) */
  wxUnhealthySensitive: string;
  /** Violent showers */
  wxViolentShowers: string;
  /** Yes */
  yes: string;
  /** Yes, deactivate */
  yesDeactivate: string;
  /** Yes, discard */
  yesDiscard: string;
  /** You have unsaved changes. Are you sure you want to leave this page? */
  youHaveUnsavedChangesAreYouSureYouWantTo: string;
  /** Added to group */
  zbAddedToGroup: string;
  /** Advanced control */
  zbAdvanced: string;
  /** Auto */
  zbAuto: string;
  /** Bind */
  zbBind: string;
  /** BIND  (device → device) */
  zbBindLbl: string;
  /** Bound */
  zbBound: string;
  /** channel {0} */
  zbChannel: Fill1;
  /** Cluster (hex) */
  zbClusterHex: string;
  /** ZCL command sent */
  zbCmdSent: string;
  /** Contact */
  zbContact: string;
  /** Cover */
  zbCover: string;
  /** Data (hex, optional) */
  zbDataHex: string;
  /** Device details */
  zbDetails: string;
  /** {0, plural, one {Device details · {0} raw attribute} other {Device details · {0} raw attributes}} */
  zbDetailsN: Count1;
  /** Zigbee device */
  zbDevice: string;
  /** Device {0} */
  zbDeviceN: Fill1;
  /** Tuya DP {0} sent */
  zbDpSent: Fill1;
  /** Enter a DP id */
  zbEnterDp: string;
  /** Factory reset */
  zbFactoryReset: string;
  /** Fan */
  zbFan: string;
  /** {0, plural, one {✓ Found {0} new device} other {✓ Found {0} new devices}} */
  zbFound: Count1;
  /** From */
  zbFrom: string;
  /** Gang {0} */
  zbGang: Fill1;
  /** Gas */
  zbGas: string;
  /** Gateway offline */
  zbGatewayOffline: string;
  /** Group # */
  zbGroupNo: string;
  /** Group on */
  zbGroupOn: string;
  /** GROUPS */
  zbGroupsLbl: string;
  /** High */
  zbHigh: string;
  /** Hue */
  zbHue: string;
  /** Light level */
  zbIlluminance: string;
  /** Leak */
  zbLeak: string;
  /** radio link down */
  zbLinkDown: string;
  /** Room temperature */
  zbLocalTemp: string;
  /** Lock */
  zbLock: string;
  /** Low */
  zbLow: string;
  /** Low battery */
  zbLowBattery: string;
  /** Make sure the device is online. */
  zbMakeSureOnline: string;
  /** Med */
  zbMed: string;
  /** Motion */
  zbMotion: string;
  /** NETWORK */
  zbNetworkLbl: string;
  /** Network reset */
  zbNetworkReset: string;
  /** No Zigbee devices yet */
  zbNone: string;
  /** Tap “Add device” and put your sensor or switch into pairing mode. */
  zbNoneBody: string;
  /** Gateway not responding */
  zbNotResponding: string;
  /** Open */
  zbOpen: string;
  /** Pairing mode: {0} s */
  zbPairing: Fill1;
  /** Put your Zigbee device into pairing mode now (usually: hold its button until it blinks). */
  zbPairingBody: string;
  /** Power */
  zbPower: string;
  /** Presence */
  zbPresence: string;
  /** Advanced (raw ZCL) */
  zbRawAdvanced: string;
  /** Recall */
  zbRecall: string;
  /** The gateway refused */
  zbRefused: string;
  /** Remove from gateway */
  zbRemoveFromGw: string;
  /** “{0}” will be unpaired from the gateway. */
  zbRemoveMsg: Fill1;
  /** Remove the device? */
  zbRemoveTitle: string;
  /** All paired devices will be lost. */
  zbResetMsg: string;
  /** Factory-reset Zigbee? */
  zbResetTitle: string;
  /** Restart the radio */
  zbRestartNcp: string;
  /** Restarting… */
  zbRestarting: string;
  /** Scene # */
  zbSceneNo: string;
  /** Scene recalled */
  zbSceneRecalled: string;
  /** Scene stored */
  zbSceneStored: string;
  /** SCENES  ·  uses Group # above */
  zbScenesLbl: string;
  /** Searching… */
  zbSearching: string;
  /** Send command */
  zbSendCmd: string;
  /** Send DP */
  zbSendDp: string;
  /** Setpoint */
  zbSetpoint: string;
  /** Smoke */
  zbSmoke: string;
  /** Soil moisture */
  zbSoil: string;
  /** Store */
  zbStore: string;
  /** Tamper */
  zbTamper: string;
  /** To */
  zbTo: string;
  /** Toggle */
  zbToggle: string;
  /** Gateway tools */
  zbTools: string;
  /** Groups, scenes, binding and network */
  zbToolsTip: string;
  /** Tuya datapoint and advanced */
  zbTuyaAdvanced: string;
  /** Unlock */
  zbUnlock: string;
  /** Valve */
  zbValve: string;
  /** Vibration */
  zbVibration: string;
  /** Warm to cool */
  zbWarmCool: string;
  /** Write attribute */
  zbWriteAttr: string;
  /** ZCL write sent */
  zbWriteSent: string;
}
