// The package exists for the plugins that it depends on, and a package needs a source.
