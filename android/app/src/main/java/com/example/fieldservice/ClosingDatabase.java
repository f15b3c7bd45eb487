package com.example.fieldservice;

import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.getcapacitor.community.database.sqlite.CapacitorSQLitePlugin;
import java.util.ArrayList;
import java.util.List;

/**
 * Stands in for the plugin of this name, which never closes a database by itself. Where Android ends the activity but
 * keeps the process, as it does when an agent whose position is followed swipes the app away, whatever the page was just
 * writing would keep the database locked for the next page.
 */
@CapacitorPlugin(name = "CapacitorSQLite")
public class ClosingDatabase extends CapacitorSQLitePlugin {

    private final List<PluginCall> connections = new ArrayList<>();

    @Override
    @PluginMethod
    public void createConnection(PluginCall call) {
        connections.add(call);
        super.createConnection(call);
    }

    @Override
    protected void handleOnDestroy() {
        // A transaction can be ended only on the thread on which it began. Nobody is left to hear the answers.
        getBridge().execute(() -> {
            for (PluginCall connection : connections) {
                rollbackTransaction(connection);
                closeConnection(connection);
            }
        });
    }
}
