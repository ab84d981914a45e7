package com.kestrin.app;

import android.app.Notification;
import android.app.NotificationManager;
import android.app.PendingIntent;
import android.content.Intent;
import android.graphics.drawable.Icon;
import android.os.Bundle;
import android.service.notification.StatusBarNotification;
import android.util.Log;
import com.capacitorjs.plugins.pushnotifications.MessagingService;
import com.getcapacitor.JSObject;
import com.google.firebase.messaging.RemoteMessage;
import java.util.ArrayList;
import java.util.Calendar;
import java.util.List;
import java.util.Map;
import org.json.JSONArray;
import org.json.JSONException;
import org.json.JSONObject;

/** Shows push messages while the app isn't visible. While it is, the app shows them itself. */
public class Messages extends MessagingService {

  private static final int IDS_OF_RANK = 1 << 29;
  private static final int MOST_OF_RANK = 8;

  @Override
  public void onMessageReceived(RemoteMessage message) {
    if (MainActivity.isOpen) {
      super.onMessageReceived(message);
      return;
    }
    // One character for each hour of the day. It is missing while nobody is signed in: the message is for an account
    // that has signed out.
    String quietHours = getSharedPreferences("kestrin_widget", MODE_PRIVATE).getString("quietHours", "");
    if (quietHours.length() != 24) return;
    boolean isQuiet = quietHours.charAt(Calendar.getInstance().get(Calendar.HOUR_OF_DAY)) == '1';
    show(message, isQuiet);
  }

  private void show(RemoteMessage message, boolean isQuiet) {
    Map<String, String> data = message.getData();
    // The alarms of a home carry no severity.
    boolean isCritical = "CRITICAL".equalsIgnoreCase(data.get("severity")) || "security".equals(data.get("type"));
    String channel = isCritical ? "kestrin_critical" : isQuiet ? "kestrin_quiet" : "general";
    // A later message about the same alarm replaces the earlier one. `ShownMessages.ts` computes the ids in the same
    // way.
    String alarmId = data.getOrDefault("alarmId", "");
    String about = alarmId.isEmpty() ? String.valueOf(message.getMessageId()) : alarmId;
    int rank = isCritical ? 2 : 1;
    int id = rank * IDS_OF_RANK + (about.hashCode() & 0x7fffffff) % IDS_OF_RANK;
    JSObject content = new JSObject();
    data.forEach(content::put);
    JSObject notice = noticeOf(id, data.getOrDefault("title", ""), data.getOrDefault("body", ""), content);
    // A phone that was offline gets the message hours late.
    Notification.Builder builder = build(channel, notice).setShowWhen(true).setWhen(message.getSentTime());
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
    NotificationManager manager = getSystemService(NotificationManager.class);
    makeRoom(manager, rank, id, channel);
    manager.notify(id, builder.build());
    if (isCritical) manager.cancel(id - IDS_OF_RANK);
  }

  /** Android limits the notifications of an app and drops further ones, so the earlier ones are merged into one. */
  private void makeRoom(NotificationManager manager, int rank, int id, String channel) {
    int many = 16_004 - rank;
    List<StatusBarNotification> alike = new ArrayList<>();
    StringBuilder titles = new StringBuilder();
    CharSequence before = "";
    for (StatusBarNotification shown : manager.getActiveNotifications()) {
      Bundle words = shown.getNotification().extras;
      if (shown.getId() == many) before = words.getCharSequence(Notification.EXTRA_TEXT, "");
      if (shown.getId() / IDS_OF_RANK != rank || shown.getId() == id) continue;
      alike.add(shown);
      titles.append(words.getCharSequence(Notification.EXTRA_TITLE, "")).append('\n');
    }
    if (alike.size() < MOST_OF_RANK) return;
    String text = titles.append(before).toString().trim();
    String title = manager.getNotificationChannel(rank == 2 ? "kestrin_critical" : "general").getName().toString();
    manager.notify(many, build(channel, noticeOf(many, title, text, new JSObject())).build());
    for (StatusBarNotification shown : alike) manager.cancel(shown.getTag(), shown.getId());
  }

  /** In the format of the notifications plugin, which then reports a tap on it like any other. */
  private static JSObject noticeOf(int id, String title, String text, JSObject data) {
    JSObject extra = new JSObject().put("data", data).put("shownAt", System.currentTimeMillis());
    return new JSObject().put("id", id).put("title", title).put("body", text).put("extra", extra);
  }

  private Notification.Builder build(String channel, JSObject notice) {
    String text = notice.getString("body");
    return new Notification.Builder(this, channel)
      .setSmallIcon(R.drawable.notice)
      .setColor(getColor(R.color.brand))
      .setContentTitle(notice.getString("title"))
      .setContentText(text)
      .setStyle(new Notification.BigTextStyle().bigText(text))
      .setAutoCancel(true)
      .setContentIntent(press(notice.getInteger("id"), "tap", notice));
  }

  /** Opens the app, which acts once its owner has unlocked it. */
  private PendingIntent press(int id, String action, JSONObject notice) {
    Intent intent = new Intent(Intent.ACTION_MAIN, null, this, MainActivity.class)
      .putExtra("LocalNotificationId", id)
      .putExtra("LocalNotificationUserAction", action)
      .putExtra("LocalNotficationObject", notice.toString());
    int flags = PendingIntent.FLAG_IMMUTABLE | PendingIntent.FLAG_UPDATE_CURRENT;
    // Android tells pending intents apart by this number alone. Two buttons with the same number would do the same.
    return PendingIntent.getActivity(this, (id + action).hashCode(), intent, flags);
  }
}
