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

  /** Whether people can see it. The service for messages asks, on a thread of its own. */
  static volatile boolean isOpen;

  @Override
  public void onCreate(Bundle savedInstanceState) {
    registerPlugin(NfcHost.class);
    registerPlugin(AppWindow.class);
    letCriticalAlarmsSound();
    // When the phone has ended the app and people come back to it, it hands over again what had started it the last time.
    boolean isReturn =
      savedInstanceState != null || (getIntent().getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
    setIntent(isReturn ? new Intent(Intent.ACTION_MAIN, null, this, MainActivity.class) : withoutOldLink(getIntent()));
    super.onCreate(savedInstanceState);
  }

  /**
   * Critical alarms sound as an alarm clock does, also while the phone itself is silent. The phone keeps the first form of
   * a channel, so this comes before the app names it.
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
