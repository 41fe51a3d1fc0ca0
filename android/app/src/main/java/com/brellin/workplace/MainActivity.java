package com.brellin.workplace;

import android.content.Intent;
import android.nfc.NfcAdapter;
import android.os.Build;
import android.os.Bundle;
import android.view.WindowManager.LayoutParams;
import androidx.activity.EdgeToEdge;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        EdgeToEdge.enable(this);
        // The pages make room for the keyboard themselves. Before Android 11 they aren't told of one that covers them.
        boolean told = Build.VERSION.SDK_INT >= Build.VERSION_CODES.R;
        getWindow().setSoftInputMode(told ? LayoutParams.SOFT_INPUT_ADJUST_NOTHING : LayoutParams.SOFT_INPUT_ADJUST_PAN);
    }

    /** A checkpoint tag that brings the app to the front reaches the page like one touched while the app is open. */
    @Override
    protected void onNewIntent(Intent intent) {
        if (NfcAdapter.ACTION_NDEF_DISCOVERED.equals(intent.getAction())) {
            intent.setAction(NfcAdapter.ACTION_TECH_DISCOVERED);
        }
        super.onNewIntent(intent);
    }
}
