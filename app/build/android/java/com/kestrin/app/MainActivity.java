package com.kestrin.app;

import android.app.NotificationChannel;
import android.app.NotificationManager;
import android.content.Intent;
import android.media.AudioAttributes;
import android.os.Bundle;
import android.provider.Settings;
import com.getcapacitor.BridgeActivity;

/** The window that the whole app runs in. */
public class MainActivity extends BridgeActivity {

  /** Whether the app is visible. Volatile, because the push service reads it on its own thread. */
  static volatile boolean isOpen;

  @Override
  public void onCreate(Bundle savedInstanceState) {
    registerPlugin(NfcHost.class);
    registerPlugin(AppWindow.class);
    letCriticalAlarmsSound();
    // When people return to an app that Android had killed, it delivers the intent of the last start again.
    boolean isReturn =
      savedInstanceState != null || (getIntent().getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
    setIntent(isReturn ? new Intent(Intent.ACTION_MAIN, null, this, MainActivity.class) : withoutOldLink(getIntent()));
    super.onCreate(savedInstanceState);
  }

  /**
   * Critical alarms use the sound of an alarm clock, which also plays on a muted phone. Android ignores later changes
   * to a notification channel, so this one is created before the app can create it.
   */
  private void letCriticalAlarmsSound() {
    NotificationManager manager = getSystemService(NotificationManager.class);
    if (manager.getNotificationChannel("kestrin_critical") != null) return;
    NotificationChannel channel =
      new NotificationChannel("kestrin_critical", getString(R.string.app_name), NotificationManager.IMPORTANCE_HIGH);
    AudioAttributes asAlarm = new AudioAttributes.Builder().setUsage(AudioAttributes.USAGE_ALARM).build();
    channel.setSound(Settings.System.DEFAULT_NOTIFICATION_URI, asAlarm);
    channel.enableVibration(true);
    manager.createNotificationChannel(channel);
  }

  @Override
  public void onNewIntent(Intent intent) {
    super.onNewIntent(withoutOldLink(intent));
  }

  /** A shortcut of the app's icon carries the link that had started the app when the shortcut was made. */
  private static Intent withoutOldLink(Intent intent) {
    return intent.hasExtra("shortcutId") ? intent.setData(null) : intent;
  }

  @Override
  public void onStart() {
    super.onStart();
    isOpen = true;
  }

  @Override
  public void onStop() {
    super.onStop();
    isOpen = false;
  }
}
