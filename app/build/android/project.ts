// Changes to the template of the generated Android project.
import type { settings } from "../../src/config/settings";

export type Settings = Readonly<Record<keyof typeof settings, string>>;

/** The settings that still lead to the simulator, or hold its secret. Anybody could sign in to such an app. */
export const simulatorSettings = (all: Readonly<Record<string, string>>, simulatorUrl?: string): string[] =>
  Object.entries(all).flatMap(([name, value]) => {
    const isOnThisMachine = /^(localhost|127\.[\d.]+|\[::1\])$/.test(URL.parse(value)?.hostname ?? "");
    const isNamed = simulatorUrl !== undefined && simulatorUrl !== "" && value.startsWith(simulatorUrl);
    return isOnThisMachine || isNamed || value === "simulator-oauth-secret" ? [name] : [];
  });

/** The environment variable that overrides a setting. */
export const variableOf = (setting: string) => `VITE_${setting.replace(/[A-Z]/g, "_$&").toUpperCase()}`;

export const capacitorConfig = ({ packageName }: Settings, includePlugins: readonly string[]) => ({
  appId: packageName,
  appName: "Kestrin",
  webDir: "dist",
  // Capacitor would log every call, tokens included.
  loggingBehavior: "none",
  // Cameras and devices of the local network speak plain HTTP.
  android: { allowMixedContent: true, webContentsDebuggingEnabled: false, includePlugins },
  plugins: {
    CapacitorHttp: { enabled: true },
    SplashScreen: { launchAutoHide: false, backgroundColor: "#415fe0" },
    LocalNotifications: { smallIcon: "notice" },
    // The same as in index.html. Until that is read, the page would stand between the system bars, and then jump.
    SystemBars: { initialViewportFitValueHint: "cover" },
  },
});

/** Fails if the template has changed, rather than build a package that lacks something. */
const changed = (text: string, changes: readonly (readonly [string | RegExp, string])[]) =>
  changes.reduce((before, [place, words]) => {
    const isThere = typeof place === "string" ? before.includes(place) : place.test(before);
    if (!isThere) throw new Error(`The Android template has no ${String(place)}`);
    return before.replace(place, () => words);
  }, text);

/** The plugins for Bluetooth, Wi-Fi, NFC, location, speech and notifications declare their own. */
const permissions = ["ACCESS_NETWORK_STATE", "CAMERA", "MODIFY_AUDIO_SETTINGS", "USE_BIOMETRIC"];

/**
 * A permission makes its hardware a condition for installing, unless it is called optional. So does a plugin that
 * names it: a tablet without satellite navigation would not find the app in the store.
 */
const hardware = "bluetooth bluetooth_le camera camera.autofocus location location.gps microphone nfc wifi";

const link = (data: string, attributes = "") => `
            <intent-filter${attributes}>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
                <data ${data} />
            </intent-filter>`;

/** Not browsable: a tag switches devices, so no web page may pass for one. */
const tags = `
            <intent-filter>
                <action android:name="android.nfc.action.NDEF_DISCOVERED" />
                <category android:name="android.intent.category.DEFAULT" />
                <data android:mimeType="application/vnd.kestrin.action" />
            </intent-filter>`;

const filters = ({ oauthScheme, platformUrl }: Settings) => {
  const { protocol, hostname } = new URL(platformUrl);
  const signInCode = `android:scheme="${protocol.slice(0, -1)}" android:host="${hostname}" android:path="/api/noauth/qr"`;
  return [
    link('android:scheme="kestrin"'),
    link(`android:scheme="${oauthScheme}" android:host="signed-in"`),
    link(signInCode, ' android:autoVerify="true"'),
    tags,
  ].join("");
};

const widget = `
        <receiver android:name=".FavouritesWidget" android:exported="false">
            <intent-filter>
                <action android:name="android.appwidget.action.APPWIDGET_UPDATE" />
            </intent-filter>
            <meta-data android:name="android.appwidget.provider" android:resource="@xml/favourites" />
        </receiver>`;

/** From Android 16 on, tablets ignore the requested orientation otherwise, even on the wall. */
const orientation = `
        <property android:name="android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY" android:value="true" />`;

/** Replaces the plugin's own service, and calls it. */
const messages = `
        <service android:name="com.capacitorjs.plugins.pushnotifications.MessagingService" tools:node="remove" />
        <service android:name=".Messages" android:exported="false">
            <intent-filter>
                <action android:name="com.google.firebase.MESSAGING_EVENT" />
            </intent-filter>
        </service>`;

/** For messages that Android shows by itself. It would take the app's icon, as a white square. */
const pushDefaults = `
        <meta-data android:name="com.google.firebase.messaging.default_notification_icon" android:resource="@drawable/notice" />
        <meta-data android:name="com.google.firebase.messaging.default_notification_channel_id" android:value="general" />`;

export const manifestOf = (template: string, settings: Settings, hasPush: boolean): string =>
  changed(template, [
    [
      'android:allowBackup="true"',
      `android:allowBackup="false"
        android:dataExtractionRules="@xml/no_backup"
        android:usesCleartextTraffic="true"`,
    ],
    ["<manifest ", '<manifest xmlns:tools="http://schemas.android.com/tools" '],
    ["@mipmap/ic_launcher_round", "@mipmap/ic_launcher"],
    [/\s*<\/activity>/, `${filters(settings)}\n        </activity>`],
    [
      "    </application>",
      `${orientation}${widget}${hasPush ? messages + pushDefaults : ""}\n    </application>`,
    ],
    [
      "</manifest>",
      [
        ...permissions.map((name) => `<uses-permission android:name="android.permission.${name}" />`),
        // Bluetooth devices are found without the location permission.
        '<uses-permission android:name="android.permission.BLUETOOTH_SCAN" android:usesPermissionFlags="neverForLocation" />',
        ...hardware
          .split(" ")
          .map(
            (name) =>
              `<uses-feature android:name="android.hardware.${name}" android:required="false" tools:replace="android:required" />`,
          ),
        '<queries><intent><action android:name="android.speech.RecognitionService" /></intent></queries>',
        // Android names the sender of an intent only if its package is listed here: see `NfcHost.java`.
        '<queries><package android:name="com.android.nfc" /><package android:name="com.google.android.nfc" /></queries>',
      ]
        .map((line) => `    ${line}\n`)
        .join("") + "</manifest>",
    ],
  ]);

/** Our own code calls the messaging library, which the plugin doesn't expose. */
const messaging = `implementation project(':capacitor-android')
    implementation "com.google.firebase:firebase-messaging:$firebaseMessagingVersion"`;

export const buildFileOf = (template: string, { version, build }: Settings, hasPush: boolean): string =>
  changed(template, [
    ...(hasPush ? [["implementation project(':capacitor-android')", messaging] as const] : []),
    [/versionCode \d+/, `versionCode ${build}`],
    [/versionName ".*"/, `versionName "${version}"`],
  ]);

/**
 * Android 8 introduced adaptive icons and notification channels, which the app relies on. The push plugin takes the
 * version of its library from here, too.
 */
export const variablesOf = (template: string): string =>
  changed(template, [[/minSdkVersion = \d+/, "minSdkVersion = 26\n    firebaseMessagingVersion = '25.0.1'"]]);

/** Our own classes belong to the package of the app, whatever its name. */
export const javaOf = (text: string, { packageName }: Settings): string =>
  changed(text, [["package com.kestrin.app;", `package ${packageName};`]]);

export const stylesOf = (template: string): string =>
  changed(template, [
    [
      '<item name="android:background">@drawable/splash</item>',
      `<item name="windowSplashScreenBackground">@color/brand</item>
        <item name="windowSplashScreenAnimatedIcon">@drawable/mark</item>
        <item name="postSplashScreenTheme">@style/AppTheme.NoActionBar</item>`,
    ],
  ]);
