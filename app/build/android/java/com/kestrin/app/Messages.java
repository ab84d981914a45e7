package com.kestrin.app;

import android.app.Notification;
import android.app.NotificationManager;
import android.app.PendingIntent;
import android.content.Intent;
import android.graphics.drawable.Icon;
import android.util.Log;
import com.capacitorjs.plugins.pushnotifications.MessagingService;
import com.getcapacitor.JSObject;
import com.google.firebase.messaging.RemoteMessage;
import java.util.Calendar;
import java.util.Map;
import org.json.JSONArray;
import org.json.JSONException;
import org.json.JSONObject;

/** Shows the messages that come while nobody sees the app. While it is open, it shows them itself. */
public class Messages extends MessagingService {

  @Override
  public void onMessageReceived(RemoteMessage message) {
    if (MainActivity.isOpen) {
      super.onMessageReceived(message);
      return;
    }
    // One character for each hour of the day. Without them nobody is signed in, and the message is for somebody who left.
    String quietHours = getSharedPreferences("kestrin_widget", MODE_PRIVATE).getString("quietHours", "");
    if (quietHours.length() != 24) return;
    boolean isQuiet = quietHours.charAt(Calendar.getInstance().get(Calendar.HOUR_OF_DAY)) == '1';
    show(message, isQuiet);
  }

  private void show(RemoteMessage message, boolean isQuiet) {
    Map<String, String> data = message.getData();
    // A home's alarm has no severity of its own.
    boolean isCritical = "CRITICAL".equalsIgnoreCase(data.get("severity")) || "security".equals(data.get("type"));
    String channel = isCritical ? "kestrin_critical" : isQuiet ? "kestrin_quiet" : "general";
    int id = Math.floorMod(String.valueOf(message.getMessageId()).hashCode(), 16_000);
    JSObject content = new JSObject();
    data.forEach(content::put);
    // The plugin for notifications reads it, and tells the app of a tap as of any other.
    JSObject extra = new JSObject().put("data", content).put("shownAt", message.getSentTime());
    JSObject notice = new JSObject().put("id", id).put("title", data.get("title")).put("extra", extra);

    Notification.Builder builder = new Notification.Builder(this, channel)
      .setSmallIcon(R.drawable.notice)
      .setColor(getColor(R.color.brand))
      .setContentTitle(data.get("title"))
      .setContentText(data.get("body"))
      .setStyle(new Notification.BigTextStyle().bigText(data.get("body")))
      .setAutoCancel(true)
      .setContentIntent(press(id, "tap", notice));
    try {
      JSONArray actions = new JSONArray(data.getOrDefault("actions", "[]"));
      for (int at = 0; at < Math.min(actions.length(), 3); at++) {
        JSONObject action = actions.getJSONObject(at);
        PendingIntent pressed = press(id, action.getString("id"), notice);
        builder.addAction(new Notification.Action.Builder((Icon) null, action.getString("label"), pressed).build());
      }
    } catch (JSONException damaged) {
      Log.w("Kestrin", "A message comes without its buttons", damaged);
    }
    getSystemService(NotificationManager.class).notify(id, builder.build());
  }

  /** Opens the app, which acts once its owner has unlocked it. */
  private PendingIntent press(int id, String action, JSONObject notice) {
    Intent intent = new Intent(Intent.ACTION_MAIN, null, this, MainActivity.class)
      .putExtra("LocalNotificationId", id)
      .putExtra("LocalNotificationUserAction", action)
      .putExtra("LocalNotficationObject", notice.toString());
    int flags = PendingIntent.FLAG_IMMUTABLE | PendingIntent.FLAG_UPDATE_CURRENT;
    // Nothing else tells the buttons of all messages apart. Two of the same number would do the same.
    return PendingIntent.getActivity(this, (id + action).hashCode(), intent, flags);
  }
}
