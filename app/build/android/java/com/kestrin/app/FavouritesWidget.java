package com.kestrin.app;

import android.app.PendingIntent;
import android.appwidget.AppWidgetManager;
import android.appwidget.AppWidgetProvider;
import android.content.Context;
import android.content.Intent;
import android.net.Uri;
import android.os.Bundle;
import android.view.View;
import android.widget.RemoteViews;
import org.json.JSONArray;
import org.json.JSONObject;

/** Draws the favourites that the app has handed over. A tap opens the app; nothing is switched from here. */
public class FavouritesWidget extends AppWidgetProvider {

  // Heights as in the layouts.
  private static final int ROW = 44;
  private static final int SUMMARY = 24;
  private static final int EDGES = 8;
  /** Assumed when the launcher doesn't report the widget's height. */
  private static final int USUAL_HEIGHT = 110;

  @Override
  public void onUpdate(Context context, AppWidgetManager manager, int[] ids) {
    for (int id : ids) onAppWidgetOptionsChanged(context, manager, id, manager.getAppWidgetOptions(id));
  }

  @Override
  public void onAppWidgetOptionsChanged(Context context, AppWidgetManager manager, int id, Bundle options) {
    JSONObject content = content(context);
    // The minimum height applies in landscape, the maximum in portrait.
    int lying = options.getInt(AppWidgetManager.OPTION_APPWIDGET_MIN_HEIGHT, USUAL_HEIGHT) - EDGES;
    int upright = options.getInt(AppWidgetManager.OPTION_APPWIDGET_MAX_HEIGHT, USUAL_HEIGHT) - EDGES;
    manager.updateAppWidget(id, new RemoteViews(draw(context, content, lying), draw(context, content, upright)));
  }

  private static JSONObject content(Context context) {
    String text = context.getSharedPreferences("kestrin_widget", Context.MODE_PRIVATE).getString("favourites", "{}");
    try {
      return new JSONObject(text);
    } catch (Exception damaged) {
      return new JSONObject();
    }
  }

  private static RemoteViews draw(Context context, JSONObject content, int height) {
    JSONArray favourites = content.optJSONArray("favourites");
    int count = favourites == null ? 0 : favourites.length();
    // Before the app was ever open, there is nothing but its name to show.
    String name = context.getApplicationInfo().loadLabel(context.getPackageManager()).toString();
    String summary = content.optString("summary", name);
    boolean hasSummary = !summary.isEmpty() && (count == 0 || height >= ROW + SUMMARY);
    int rows = Math.max(1, (height - (hasSummary ? SUMMARY : 0)) / ROW);

    RemoteViews widget = new RemoteViews(context.getPackageName(), R.layout.favourites);
    widget.setOnClickPendingIntent(R.id.favourites, open(context, "kestrin://quick-controls"));
    widget.setTextViewText(R.id.summary, summary);
    widget.setViewVisibility(R.id.summary, hasSummary ? View.VISIBLE : View.GONE);
    widget.removeAllViews(R.id.rows);
    for (int at = 0; at < Math.min(count, rows); at++) {
      JSONObject device = favourites.optJSONObject(at);
      if (device == null) continue;
      RemoteViews row = new RemoteViews(context.getPackageName(), R.layout.favourite);
      row.setTextViewText(R.id.name, device.optString("name"));
      row.setTextViewText(device.optBoolean("on") ? R.id.on : R.id.state, device.optString("state"));
      row.setOnClickPendingIntent(R.id.favourite, open(context, "kestrin://device/" + device.optString("id")));
      widget.addView(R.id.rows, row);
    }
    return widget;
  }

  private static PendingIntent open(Context context, String link) {
    Intent intent = new Intent(Intent.ACTION_VIEW, Uri.parse(link), context, MainActivity.class);
    return PendingIntent.getActivity(context, 0, intent, PendingIntent.FLAG_IMMUTABLE);
  }
}
