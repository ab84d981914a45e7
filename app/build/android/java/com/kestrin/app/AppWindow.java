package com.kestrin.app;

import android.content.pm.ActivityInfo;
import android.os.Build;
import android.view.WindowManager.LayoutParams;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

/** Window settings that no other plugin offers. */
@CapacitorPlugin(name = "AppWindow")
public class AppWindow extends Plugin {

  /** In either landscape direction: nobody knows how a tablet hangs on its wall. */
  @PluginMethod
  public void keepLandscape(PluginCall call) {
    boolean on = call.getBoolean("on", false);
    getActivity()
      .setRequestedOrientation(
        on ? ActivityInfo.SCREEN_ORIENTATION_SENSOR_LANDSCAPE : ActivityInfo.SCREEN_ORIENTATION_UNSPECIFIED
      );
    call.resolve();
  }

  /** Keeps the content out of the list of recent apps. Before Android 13 that forbids screenshots, too. */
  @PluginMethod
  public void hidePreview(PluginCall call) {
    boolean on = call.getBoolean("on", false);
    getActivity()
      .runOnUiThread(() -> {
        if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.TIRAMISU) getActivity().setRecentsScreenshotEnabled(!on);
        else getActivity().getWindow().setFlags(on ? LayoutParams.FLAG_SECURE : 0, LayoutParams.FLAG_SECURE);
        call.resolve();
      });
  }
}
