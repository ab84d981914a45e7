package com.kestrin.app;

import android.content.Intent;
import android.content.pm.PackageManager;
import android.nfc.NdefMessage;
import android.nfc.NdefRecord;
import android.nfc.NfcAdapter;
import android.net.Uri;
import android.os.Parcelable;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.nio.charset.StandardCharsets;
import java.util.concurrent.atomic.AtomicReference;

/** Passes on, once, the content of a tag that started the app or brought it to the front. */
@CapacitorPlugin(name = "kestrin/nfc")
public class NfcHost extends Plugin {

  /**
   * The uid of Android's NFC service, whatever its package is called. Each user of a phone has a range of 100,000 uids.
   */
  private static final int NFC_USER = 1027;

  private final AtomicReference<JSObject> found = new AtomicReference<>();

  /** The phone adds the tag itself, and its message. A link from a web page can carry neither. */
  @Override
  protected void handleOnNewIntent(Intent intent) {
    if (!NfcAdapter.ACTION_NDEF_DISCOVERED.equals(intent.getAction()) || !intent.hasExtra(NfcAdapter.EXTRA_TAG)) return;
    Parcelable[] messages = intent.getParcelableArrayExtra(NfcAdapter.EXTRA_NDEF_MESSAGES);
    if (messages == null || messages.length == 0 || !(messages[0] instanceof NdefMessage)) return;
    for (NdefRecord record : ((NdefMessage) messages[0]).getRecords()) {
      if ("application/vnd.kestrin.action".equals(record.toMimeType()))
        found.set(
          new JSObject()
            .put("payload", new String(record.getPayload(), StandardCharsets.UTF_8))
            .put("isFromPhone", isFromPhone())
        );
    }
  }

  /** Any app can send such an intent, and Android tells which one sent it. */
  private boolean isFromPhone() {
    // An app can claim any sender in these extras, and they would take precedence.
    getActivity().getIntent().removeExtra(Intent.EXTRA_REFERRER);
    getActivity().getIntent().removeExtra(Intent.EXTRA_REFERRER_NAME);
    Uri sender = getActivity().getReferrer();
    if (sender == null) return false;
    try {
      return getContext().getPackageManager().getPackageUid(sender.getHost(), 0) % 100_000 == NFC_USER;
    } catch (PackageManager.NameNotFoundException e) {
      return false;
    }
  }

  /** Reports the tag as soon as the app is in front. An app that is still starting asks for it. */
  @Override
  protected void handleOnResume() {
    if (found.get() != null && hasListeners("onNfcAction")) notifyListeners("onNfcAction", take());
  }

  @PluginMethod
  public void consumeNfcAction(PluginCall call) {
    call.resolve(take());
  }

  private JSObject take() {
    JSObject tag = found.getAndSet(null);
    return tag == null ? new JSObject() : tag;
  }
}
