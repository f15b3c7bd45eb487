import Capacitor
import UIKit

@main
class AppDelegate: UIResponder, UIApplicationDelegate {
    let page = PageViewController()

    func application(
        _ application: UIApplication,
        didFinishLaunchingWithOptions launchOptions: [UIApplication.LaunchOptionsKey: Any]?
    ) -> Bool {
        keepDocumentsOutOfBackups()
        // iOS hands over the tapped message that started the app only if somebody listens before the launch ends.
        page.loadViewIfNeeded()
        return true
    }

    /// The agent's records and files lie there unencrypted. The plugin for the database does the same with its folder.
    private func keepDocumentsOutOfBackups() {
        guard var documents = FileManager.default.urls(for: .documentDirectory, in: .userDomainMask).first else { return }
        var values = URLResourceValues()
        values.isExcludedFromBackup = true
        try? documents.setResourceValues(values)
    }

    // The plugin for notifications hears of its token, or of the lack of one, only through these two.
    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken token: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: token)
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }
}
